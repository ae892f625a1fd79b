using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Guide;

/// <summary>Shows the way of the next shot, and a ring round the cell that it will take. How the way looks is left to its kinds.</summary>
public abstract class GuideView(PazzleManager play) : Node
{
    private const float RingSize = 92;
    private const float RingBeat = 2.4f;

    private readonly Picture? ring = Pictures.Shared.Need("guide_ring");
    private float age;

    protected Picture? Glow { get; } = Pictures.Shared.Need("soft_light");

    protected ShotPath Path => play.player.guide.Path;

    /// <summary>The straight lines of the way that are shown.</summary>
    protected int Lines
    {
        get
        {
            var lines = Math.Max(0, Path.Points.Count - 1);

            for (var line = 0; line < lines; line++)
            {
                if (IsLevelCheck(line))
                    return line + 1;
            }

            return lines;
        }
    }

    public override void Update(float seconds) => age += seconds;

    public sealed override void Draw(Canvas canvas)
    {
        if (Lines == 0)
            return;

        // A way that is cut short doesn't tell where it ends.
        if (!IsLevelCheck(Lines - 1))
            DrawRing(canvas);

        DrawWay(canvas);
    }

    /// <summary>Whether the way is shown no farther than this line.</summary>
    protected virtual bool IsLevelCheck(int line) => false;

    protected abstract void DrawWay(Canvas canvas);

    protected Vector2 StartOf(int line) => Path.Points[line].ToPixels();

    protected float LengthOf(int line) => Vector2.Distance(StartOf(line), StartOf(line + 1));

    protected Vector2 Along(int line, float way) => Vector2.Lerp(StartOf(line), StartOf(line + 1), way / Math.Max(1, LengthOf(line)));

    protected static Box Around(Vector2 place, float size) => new(place - new Vector2(size / 2), new Vector2(size));

    private void DrawRing(Canvas canvas)
    {
        if (Path.Cell is not { } cell || ring is null)
            return;

        // A pot takes the shot itself.
        if (Path.Hit is { Type: BubbleType.TunnelIn, Lock: false } pot)
            cell = pot.pos!.Value;

        // So does a special bubble that acts on the piece it strikes.
        if (play.player.bubble is { } shot && SpecialRange.ActsOnStruck(shot.Type))
        {
            if (Path.Hit?.pos is not { } struck)
                return;

            cell = struck;
        }

        var place = play.pazzle.GetWorldPos(cell.x, cell.y).ToPixels();
        var size = RingSize * play.pazzle.BubbleScale * (1 + (0.04f * MathF.Sin(age * RingBeat * MathF.Tau)));

        if (Glow is not null)
            canvas.Draw(Glow, Around(place, size * 1.6f), new Look(Color.White * 0.35f).AsLight());

        canvas.Draw(ring, Around(place, size), Color.White * 0.9f);
    }
}
