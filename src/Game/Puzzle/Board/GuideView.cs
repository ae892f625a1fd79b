using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Board;

/// <summary>Pearls of light that run along the way of the next shot, and a ring round the cell that it will take.</summary>
public sealed class GuideView(PazzleManager play) : Node
{
    private const float Gap = 38;
    private const float FirstPearl = 62;
    private const float RunSpeed = 90;
    private const float RingSize = 92;

    private readonly Picture? pearl = Pictures.Shared.Need("guide_pearl");
    private readonly Picture? ring = Pictures.Shared.Need("guide_ring");
    private readonly Picture? glow = Pictures.Shared.Need("soft_light");
    private float run;

    public override void Update(float seconds) => run = (run + (RunSpeed * seconds)) % Gap;

    public override void Draw(Canvas canvas)
    {
        var path = play.player.guide.Path;
        var points = path.Points;

        if (points.Count < 2)
            return;

        DrawRing(canvas, path);

        if (pearl is null)
            return;

        var way = FirstPearl + run;
        var walked = 0f;

        for (var i = 1; i < points.Count; i++)
        {
            var from = (Vector2)points[i - 1] * PieceView.Unit;
            var to = (Vector2)points[i] * PieceView.Unit;
            var length = Vector2.Distance(from, to);

            for (; way < walked + length; way += Gap)
            {
                var place = Vector2.Lerp(from, to, (way - walked) / length);
                var size = Math.Max(9, 17 - (way * 0.006f));
                var light = Math.Min(1, (way - FirstPearl) / Gap) * Math.Max(0.35f, 1 - (way * 0.0006f));
                canvas.Draw(pearl, new Box(place - new Vector2(size / 2), new Vector2(size)), Color.White * light);
            }

            walked += length;
        }
    }

    private void DrawRing(Canvas canvas, ShotPath path)
    {
        if (path.Cell is not { } cell || ring is null)
            return;

        // A pot takes the shot itself.
        if (path.Hit is { Type: BubbleType.TunnelIn, Lock: false } pot)
            cell = pot.pos!.Value;

        // So does a special bubble that acts on the piece it strikes.
        if (play.player.bubble is { } shot && SpecialRange.ActsOnStruck(shot.Type))
        {
            if (path.Hit?.pos is not { } struck)
                return;

            cell = struck;
        }

        var place = (Vector2)play.pazzle.GetWorldPos(cell.x, cell.y) * PieceView.Unit;
        var size = new Vector2(RingSize * play.pazzle.BubbleScale * (1 + (0.04f * MathF.Sin(run / Gap * MathF.Tau))));

        if (glow is not null)
            canvas.Draw(glow, new Box(place - (size * 0.8f), size * 1.6f), new Look(Color.White * 0.35f).AsLight());

        canvas.Draw(ring, new Box(place - (size / 2), size), Color.White * 0.9f);
    }
}
