using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>One frame of a garden: the plant among its decorations, and the window with its name.</summary>
public sealed class PlantRoom : Node
{
    public const float Width = 750;

    private const float Floor = 258;
    private const float HighestWords = 900;

    private readonly GoldFishTapVoiceManager voices;
    private readonly Sprite glow;
    private readonly Node tapVoice;
    private readonly EffectPlayers notes;
    private readonly BalloonText balloon;
    private TrainingManager.GoldfishParam? plant;
    private Routine? talk;

    public PlantRoom(GoldFishTapVoiceManager voices)
    {
        this.voices = voices;
        ShippedPictures.Use("goldfish_song");
        (AnchorMin, AnchorMax, SizeDelta) = (Corner.Bottom, Corner.Top, new(Width, 0));

        Children =
        [
            glow = new Sprite("soft_light") { Anchor = Corner.Bottom, Size = new(620), Tint = Palette.Gold * 0.45f, IsLight = true },
            Interior = new InteriorImageManager(),
            Figure = new PlantFigure { Anchor = Corner.Bottom, Position = new(0, Floor) },
            tapVoice = new Node
            {
                Name = "TapVoice",
                Anchor = Corner.Bottom,
                Pivot = Corner.Bottom,
                Position = new(0, Floor),
                Touch = { Clicked = _ => Speak() },
            },
            notes = new EffectPlayers { Anchor = Corner.Bottom },
            balloon = new BalloonText { Anchor = Corner.Bottom },
            Status = new StatusWindow(),
        ];
    }

    /// <summary>Raised when a tap has made the plant speak.</summary>
    public Action? Spoke { get; init; }

    /// <summary>The player comes as a guest, and waters the plant at once.</summary>
    public bool IsVisited { get; init; }

    public PlantFigure Figure { get; }

    public InteriorImageManager Interior { get; }

    public StatusWindow Status { get; }

    /// <summary>The middle of the head, from the middle of the screen's lower edge.</summary>
    public Vector2 HeadPlace => new(0, Floor + Figure.HeadHeight);

    public Vector2 TopPlace => new(0, Floor + Figure.Height);

    public void StatusApply(TrainingManager.GoldfishParam shown, bool grows = false)
    {
        plant = shown;
        Figure.Show(shown, grows);
        Interior.SetOrnament(shown);
        Status.Setup(shown);
        glow.IsActive = shown.IsAlive;
    }

    /// <summary>Lets the plant be heard; false while another still is, or when it has nothing to say.</summary>
    public bool Sing()
    {
        if (plant is null || !voices.Play(plant) || !plant.IsAlive)
            return false;

        Figure.Sing();

        if (!plant.IsDrooping)
            notes.Burst("goldfish_song", TopPlace);

        return true;
    }

    public void Hush() => balloon.Close();

    public override void Update(float seconds)
    {
        glow.Position = HeadPlace;
        tapVoice.Size = new(250, Figure.Height);
    }

    private void Speak()
    {
        if (!Sing())
            return;

        Spoke?.Invoke();
        balloon.Position = new(-16, Math.Min(TopPlace.Y + 50, HighestWords));
        balloon.Open(PlantWords.Of(plant!, IsVisited, World!.Random), BalloonText.Point.BottomRight);
        talk?.Stop();
        talk = After(3, Hush);
    }
}
