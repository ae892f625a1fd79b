/*
 * Marks the cells that a loaded special bubble would affect, and draws a sign at each bounce of a
 * metal one. LateUpdate compares what the markers depend on with what they were last made for, and
 * rebuilds them only after a change. SkillRangePoint clears both marker sets, asks Cells for the
 * reach and sorts each cell by whether it holds a piece. Draw needs no markers, as it takes the
 * bounces straight from the guide's path.
 */
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;
using Point = Vivevu.Rules.Puzzle.Point;

namespace Vivevu.Puzzle.Skills;

/// <summary>Part of the guide: rings on the cells that the loaded special bubble will reach, and where a metal one will bounce.</summary>
public sealed class SkillRangeView(PazzleManager play) : Node
{
    private readonly Markers onPieces = new("eff_point_out_light");
    private readonly Markers onEmpty = new("eff_point_in_light");
    /// <summary>
    /// The bubble, its type, the aim and the board version for which the markers stand.
    /// </summary>
    private (PazzleBubble? Shot, BubbleType? Kind, System.Numerics.Vector2 Aim, int Board) shown;

    public override void LateUpdate(float seconds)
    {
        // Type is compared as well as the bubble, since the same bubble may change its kind.
        var now = (play.player.bubble, play.player.bubble?.Type, play.player.power, play.pazzle.Version);

        if (now != shown)
            SkillRangePoint();

        shown = now;
    }

    public override void Draw(Canvas canvas)
    {
        var path = play.player.guide.Path;

        if (!play.pazzle.metalFlag || Pictures.Shared.Find("skill_metal_mark") is not { } mark)
            return;

        // The first and last points are the ends of the path, not bounces: of four points only the
        // middle two get a sign.
        for (var i = 1; i < path.Points.Count - 1; i++)
            canvas.Draw(mark, path.Points[i].ToPixels(), Color.White);
    }

    protected override void OnCreated()
    {
        Add(onEmpty);
        Add(onPieces);
    }

    private void SkillRangePoint()
    {
        onPieces.Clear();
        onEmpty.Clear();

        // With nothing loaded, or a base bubble, the markers just stay cleared.
        if (play.player.bubble is not { isBaseBubble: false } shot)
            return;

        foreach (var cell in Cells(shot.Type, play.player.guide.Path))
            SearchTarget(cell);
    }

    // A cell with a piece in it gets another marker than an empty one.
    private void SearchTarget(Point cell)
    {
        var markers = play.pazzle[cell] is null ? onEmpty : onPieces;
        markers.Mark(play.pazzle.GetWorldPos(cell.x, cell.y).ToPixels(), play.pazzle.BubbleScale);
    }

    /// <summary>
    /// A shot with a centre reaches an area around it; one without marks the pieces it pierces,
    /// each cell once. Pierced pieces must still have a position in the board.
    /// </summary>
    private IEnumerable<Point> Cells(BubbleType shot, ShotPath path) => SpecialRange.Centre(shot, path) is { } centre
        ? SpecialRange.Of(play, shot, centre)
        : path.Pierced.Select(passed => passed.Piece.pos!.Value).Distinct();

    /// <summary>Markers of one look, kept for the next aim.</summary>
    private sealed class Markers(string effect) : Node
    {
        /// <summary>
        /// The first children up to this count are visible; those after it are spares with alpha 0.
        /// </summary>
        private int used;

        public void Clear()
        {
            for (; used > 0; used--)
                Children[used - 1].Alpha = 0;
        }

        public void Mark(Vector2 place, float size)
        {
            // Spares are used before a new marker is made. After 7 cells and then 4, seven markers
            // exist and three of them are hidden.
            var marker = used < Children.Count ? Children[used] : Add(Motions.Shared.Make(effect));
            (marker.Position, marker.Scale, marker.Alpha) = (place, new Vector2(size), 1);
            used++;
        }
    }
}
