namespace Vivevu.Rules.Puzzle;

/// <summary>The cells that a special bubble reaches. Its effect, the guide's preview and the automatic player all ask here.</summary>
public static class SpecialRange
{
    /// <summary>Bombs, the earthquake and the unlimited bubble act where they land; the others on the piece that they strike.</summary>
    public static bool ActsOnStruck(BubbleType shot) => shot is >= BubbleType.Skill_BreakUp and <= BubbleType.Skill_BackLight;

    /// <summary>The cell round which a shot on this way will act, if it acts at all.</summary>
    public static Point? Centre(BubbleType shot, ShotPath path) => ActsOnStruck(shot) ? path.Hit?.pos : path.Cell;

    /// <summary>The board's cells within reach of a centre, each once.</summary>
    public static List<Point> Of(PazzleManager stage, BubbleType shot, Point centre)
    {
        var board = stage.pazzle;
        var reach = stage.unit.SkillParam0;

        var cells = shot switch
        {
            BubbleType.Skill_Bomb => Disc(board, centre, 3),
            BubbleType.Skill_Bomb_Middle or BubbleType.Skill_Earthquake or BubbleType.Skill_Ice => Disc(board, centre, 2),
            BubbleType.Skill_Bomb_Mini or BubbleType.Skill_Unlimited => Disc(board, centre, 1),
            BubbleType.Skill_Change => Disc(board, centre, reach),
            BubbleType.Skill_BreakUp or BubbleType.Skill_ChangeUp => Column(centre, reach, 0),
            BubbleType.Skill_BreakUpDown => Column(centre, reach, reach),
            BubbleType.Skill_BackLight => Column(centre, board.RowCount, board.RowCount),
            BubbleType.Skill_BreakLeft or BubbleType.Skill_ChangeLeft => Row(centre, reach, 0),
            BubbleType.Skill_BreakRight or BubbleType.Skill_ChangeRight => Row(centre, 0, reach),
            BubbleType.Skill_BreakLeftRight or BubbleType.Skill_Fire => Row(centre, board.StageMaxWidth, board.StageMaxWidth),
            _ => [],
        };

        return [.. cells.Where(board.HasCell)];
    }

    /// <summary>A cell and all within so many steps of it, ring by ring.</summary>
    internal static IEnumerable<Point> Disc(PazzleArray board, Point centre, int steps)
        => Enumerable.Range(1, steps).SelectMany(distance => board.GetNearPoints(centre.x, centre.y, distance)).Prepend(centre);

    private static IEnumerable<Point> Row(Point centre, int left, int right)
        => Enumerable.Range(centre.x - left, left + 1 + right).Select(x => centre with { x = x });

    // In every second row an upright line runs between two cells, and takes both.
    private static IEnumerable<Point> Column(Point centre, int up, int down)
    {
        for (var y = centre.y - up; y <= centre.y + down; y++)
        {
            yield return centre with { y = y };

            if ((y - centre.y) % 2 != 0)
                yield return new Point(centre.x + (BoardGeometry.IsShort(centre.y) ? 1 : -1), y);
        }
    }
}
