/*
 * Builds the whole title screen in its constructor, then runs it with a single motion. OnEnabled
 * puts that motion into its open state while it is still paused, PlayOpening lets it run,
 * SkipOpening jumps to its end, and Update watches for the end to bring up the prompt. Taps on the
 * screen node and on the residents meet in Tap, which passes them to whatever Tapped holds at that
 * moment.
 */
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>The gate at dusk with three residents before it, the game's name, and the first buttons.</summary>
public sealed class TitleView : Node
{
    private const int GreetingVoice = 2;
    private const float GreetingTime = 0.45f;

    private readonly MotionPlayer cutScene;
    private readonly Label labelVer;

    public TitleView()
    {
        // The numbers in these names match the characters 1, 3 and 4 given to Resident below, so a
        // change of cast touches both places.
        ShippedPictures.Use("skin_sd_0001_0001", "skin_sd_0003_0001", "skin_sd_0004_0001");
        Fill();

        Children =
        [
            new Backdrop("background_title"),
            new Motes { FillsParent = true },

            btnScreen = new Node { Name = "screen", FillsParent = true, CatchesTouch = true, Touch = { Clicked = _ => Tap() } },

            Shadow(128, 224, 160),
            Shadow(622, 224, 160),
            Shadow(372, 192, 248),
            Resident("yurame", 4, new(128, 227), 0.76f),
            Resident("tsunori", 3, new(622, 229), 0.76f),
            Resident("kohaze", 1, new(372, 197), 1.02f),

            new Lantern { Name = "lantern_l", Anchor = Corner.Top, Position = new(-314, -190) },
            new Lantern { Name = "lantern_r", Anchor = Corner.Top, Position = new(318, -196) },
            new Sprite("logo") { Name = "logo", Anchor = Corner.Top, Position = new(0, -276) },

            objSkipTgt = new Label("タップで はじめる", TextStyles.Title)
            {
                Name = "prompt",
                Anchor = Corner.Bottom,
                Position = new(0, 114),
                IsActive = false,
            },

            objEnableTrovel = new GameButton("データ引き継ぎ", ButtonTone.Cream)
            {
                Anchor = Corner.TopLeft,
                Position = new(106, -45),
                Size = new(176, 62),
            },
            new GameButton("データ引き継ぎ", ButtonTone.Cream)
            {
                Name = "objDisableTrovel",
                Anchor = Corner.TopLeft,
                Position = objEnableTrovel.Position,
                Size = objEnableTrovel.Size,
                IsEnabled = false,
                IsActive = false,
            },
            ClearButton = new GameButton("キャッシュ削除", ButtonTone.Cream)
            {
                Anchor = Corner.TopRight,
                Position = new(-106, -45),
                Size = new(176, 62),
            },
            labelVer = new Label("", TextStyles.SmallOutlined)
            {
                Anchor = Corner.BottomLeft,
                Pivot = Corner.BottomLeft,
                Position = new(18, 12),
            },
        ];

        objEnableTrovel.Label.FontSize = ClearButton.Label.FontSize = TextStyles.Small.Size;
        // Paused from the start, so entering the open state in OnEnabled moves nothing until
        // PlayOpening clears the pause.
        cutScene = Add(new MotionPlayer(LastingMotions.Find("title"), this) { IsAutomatic = false, IsPaused = true });
    }

    /// <summary>Shown once the opening has been played; a tap before only ends that.</summary>
    public Node objSkipTgt { get; }

    /// <summary>The whole screen as one button.</summary>
    public Node btnScreen { get; }

    /// <summary>What a tap does; none until the title is ready.</summary>
    public Action? Tapped { get; set; }

    /// <summary>
    /// An inactive, disabled twin named objDisableTrovel takes its position and size from this
    /// button, so this one has to be created first in the list.
    /// </summary>
    public GameButton objEnableTrovel { get; }

    public GameButton ClearButton { get; }

    public string Version
    {
        set => labelVer.Text = value;
    }

    public void PlayOpening() => cutScene.IsPaused = false;

    /// <summary>
    /// Reaching the end by a seek satisfies the same Progress test as playing through, so the
    /// prompt needs no second path.
    /// </summary>
    public void SkipOpening() => cutScene.Seek(cutScene.Length);

    public override void Update(float seconds)
    {
        // The prompt's own IsActive doubles as the "already done" mark: once it is set, the
        // animations below aren't started again on later frames.
        if (objSkipTgt.IsActive || cutScene.State != "open" || cutScene.Progress < 1)
            return;

        objSkipTgt.IsActive = true;
        // Cleared before the fade, so that the prompt doesn't flash at full strength when it
        // becomes active.
        objSkipTgt.Alpha = 0;
        objSkipTgt.FadeTo(1, 0.4f);
        objSkipTgt.ScaleTo(1.05f, 0.9f, Ease.InOutSine).Swinging();
    }

    /// <summary>The opening waits on its first picture, so that logo and residents don't show before they come in.</summary>
    protected override void OnEnabled() => cutScene.Play("open");

    /// <summary>
    /// Stretches the light into a flat ellipse around the given point: a width of 160 gives 208 by
    /// about 36.
    /// </summary>
    private static Sprite Shadow(float x, float y, float width) => new("soft_light")
    {
        Anchor = Corner.BottomLeft,
        Position = new(x, y),
        Size = new(width * 1.3f, width / 4.5f),
        Tint = Palette.Ink * 0.6f,
    };

    /// <summary>
    /// With no handler set the tap is simply dropped.
    /// </summary>
    private void Tap() => Tapped?.Invoke();

    /// <summary>A resident is pleased by a tap, which then counts as one on the screen.</summary>
    private Figure Resident(string name, int character, Vector2 place, float scale)
    {
        var figure = new Figure(character)
        {
            Name = name,
            Anchor = Corner.BottomLeft,
            Position = place,
            Scale = new(scale),
            CatchesTouch = true,
        };

        // The hop and the voice come at once, but Tap waits 0.45 seconds so the greeting is
        // noticed before the screen reacts. Tapped is read only after that wait, so a handler set
        // or removed in between counts.
        figure.Touch.Clicked = _ =>
        {
            figure.Hop();
            SoundManager.PlayVoice(character, GreetingVoice);
            After(GreetingTime, Tap);
        };

        return figure;
    }
}
