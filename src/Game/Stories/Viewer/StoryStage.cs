using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Stories;

/// <summary>What is seen behind the text: the place, the figures in it, a still in front of them, and light and dark.</summary>
public sealed class StoryStage : Node
{
    private const float EntranceTime = 0.3f;
    private const float ShakeWidth = 22;

    private readonly StoryCast cast;
    private readonly Panel veil;
    private readonly PictureLayer background;
    private readonly Motes motes;
    private readonly Ensemble figures;
    private readonly PictureLayer still;
    private readonly Panel dark;
    private readonly Panel flash;

    public StoryStage(StoryCast cast)
    {
        this.cast = cast;
        Fill();
        Children =
        [
            veil = new Panel { Tint = Palette.Night * 0.4f },
            background = new PictureLayer { Name = "background" },
            motes = new Motes(),
            figures = new Ensemble(),
            dark = new Panel { Name = "dark", Tint = Palette.Night, Alpha = 0 },
            still = new PictureLayer { Name = "still", Zoom = 1.05f },
            flash = new Panel { Name = "flash", Tint = Palette.Cream, Alpha = 0 },
        ];

        foreach (var sheet in (Panel[])[veil, dark, flash])
            sheet.Fill(-ShakeWidth);
    }

    /// <summary>The story has no place of its own: small figures talk over the dimmed screen.</summary>
    public bool IsOverScreen
    {
        get => veil.IsActive;
        set => (veil.IsActive, figures.IsSmall, motes.IsActive) = (value, value, !value);
    }

    public bool IsAtTop
    {
        get => figures.IsAtTop;
        set => figures.IsAtTop = value;
    }

    /// <summary>Starts a change, and tells for how many seconds it should be watched.</summary>
    public float Perform(StoryStep step)
    {
        switch (step)
        {
            case StoryStep.Enter enter:
                figures.Enter(new StoryActor(cast.MakeFigure(enter.Who), enter.Mood) { Name = enter.Who, Spot = enter.Spot });
                return EntranceTime;

            case StoryStep.Move move:
                figures.Move(move.Who, move.Spot, move.Mood);
                return EntranceTime;

            case StoryStep.Leave leave:
                figures.Leave(leave.Who);
                return EntranceTime;

            case StoryStep.Background place:
                background.Show(cast.FindPicture(place.Picture));
                return PictureLayer.FadeTime;

            case StoryStep.Still picture:
                still.Show(cast.FindPicture(picture.Picture));
                return PictureLayer.FadeTime * (picture.Picture is null ? 0.6f : 2.4f);

            case StoryStep.Effect effect:
                return Play(effect.Kind);

            default:
                return 0;
        }
    }

    /// <summary>Lights the speaker and dims the others; none if the speaker isn't to be seen.</summary>
    public StoryActor? GiveWordTo(string who, Mood? mood) => figures.GiveWordTo(who, mood);

    private float Play(ScreenEffect effect)
    {
        switch (effect)
        {
            case ScreenEffect.Shake:
                this.Change(0.5f, Shake, Ease.Linear);
                return 0.3f;

            case ScreenEffect.Flash:
                flash.Change(0.45f, share => flash.Alpha = 0.9f * (1 - share));
                return 0.3f;

            default:
                dark.StopMotions();
                dark.FadeTo(effect == ScreenEffect.Dark ? 0.62f : 0, 0.6f);
                return 0.6f;
        }
    }

    // The picture grows by as much as it sways, so that its edges never show.
    private void Shake(float share)
    {
        var width = ShakeWidth * (1 - share);
        Position = new Vector2(MathF.Sin(share * 42), MathF.Sin(share * 31) / 2) * width;
        Scale = new Vector2(1 + (2 * width / Size.X));
    }
}
