using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Puzzle.Tutorials;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>The launcher, a drum, and the seat of the next bubble. A tap on the seat swaps the two.</summary>
public sealed class Launcher : Node
{
    private static readonly Vector2 drumPlace = new(0, -453);
    private static readonly Vector2 dip = new(0.07f, -0.16f);

    private readonly Sprite drum;
    private readonly Sprite arrows;

    public Launcher(PazzleManager play)
    {
        var seat = Field.Next.ToPixels();
        Children =
        [
            new Sprite("ring_bed") { Position = seat + new Vector2(0, -8), Size = new(118, 118) },
            new Sprite("plate_small") { Position = seat + new Vector2(0, -76), Size = new(80, 34), Tint = Palette.Violet },
            new Label("つぎ", TextStyles.Small.In(Color.White)) { Position = seat + new Vector2(0, -76) },
            arrows = new Sprite("icon_swap") { Position = seat + new Vector2(96, 20), Size = new(52, 52) },
            drum = new Sprite("launcher") { Position = drumPlace, Pivot = Corner.Bottom },
            SwapButton = new Button(() => PazzleTutorial.Trade(play.player))
            {
                Name = "swap",
                Position = seat + new Vector2(24, -16),
                Size = new(190, 160),
            },
        ];

        SwapButton.Add(new Sprite("icon_swap") { Position = arrows.Position - SwapButton.Position, Size = new(84), IsActive = false });
    }

    /// <summary>Its first child is the icon that the tutorial lights.</summary>
    public Button SwapButton { get; }

    /// <summary>The drumhead dips and springs back.</summary>
    public void Throw()
    {
        drum.StopMotions();
        drum.Change(0.35f, share => drum.Scale = Vector2.One + (dip * Ease.Punch(share)), Ease.Linear);
    }

    public void Trade() => arrows.Change(0.2f, share => arrows.Rotation = -180 * share, Ease.OutCubic);
}
