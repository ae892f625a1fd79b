/*
 * Draws the shot's way as solid lines and puts an arrow head on the last one shown. LateUpdate
 * places the arrow, and DrawWay reads its position and active state to know where the last line
 * stops.
 */
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Guide;

/// <summary>The way as unbroken lines, with an arrow head at their end. No stage shows it; they use <see cref="PazzleGuideNormal"/>.</summary>
public sealed class PazzleGuideFull : GuideView
{
    private const float Width = 10;
    private const float ArrowLength = 36;

    private readonly Sprite spriteArrow;

    public PazzleGuideFull(PazzleManager play)
        : base(play)
        => spriteArrow = Add(new Sprite("guide_arrow") { Pivot = Corner.Bottom, Size = new(ArrowLength), IsActive = false });

    public override void LateUpdate(float seconds)
    {
        var last = Lines - 1;
        spriteArrow.IsActive = last >= 0 && Path.End != PathEnd.Nowhere;

        if (!spriteArrow.IsActive)
            return;

        var way = StartOf(last + 1) - StartOf(last);
        // The pivot is the arrow's base, so it sits one arrow length before the end, or at the
        // line's start if the line is shorter.
        spriteArrow.Position = Along(last, Math.Max(0, LengthOf(last) - ArrowLength));
        // A way straight up gives 0 degrees, one to the right -90.
        spriteArrow.Rotation = MathHelper.ToDegrees(MathF.Atan2(-way.X, way.Y));
    }

    protected override void DrawWay(Canvas canvas)
    {
        var last = Lines - 1;

        for (var line = 0; line <= last; line++)
        {
            var end = line == last && spriteArrow.IsActive ? spriteArrow.Position : StartOf(line + 1);
            canvas.Line(StartOf(line), end, Width, Color.White * 0.9f);
        }
    }
}
