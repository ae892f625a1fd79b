/*
 * Checks the boards made for the clear loop event, from the choice of a table row by streak to
 * whether the result can be won. Small cases use a row made by Row, the larger ones the shipped
 * tables. Play puts a generated grid into a stage's puzzle, where chains and vines can be looked
 * at or an AutoPlayer can shoot. All randomness comes from seeds, so a failing board can be made
 * again.
 */
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;
using Vivevu.Server.Tables;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Events;

public class ClearLoopBoardTests
{
    /// <summary>
    /// A grid holds the bubble's type plus one, as 0 stands for an empty cell.
    /// </summary>
    private const int Rock = (int)BubbleType.Rock + 1;

    private static readonly GameTables tables = new(Path.Combine(BuiltContent.Folder, "tables"));

    private static IEnumerable<int> ShippedRows => tables.ClearLoops.listStage.Select(row => row.id);

    /// <summary>
    /// The first row whose limit reaches the streak is taken, and a limit of 0 has no end. If the
    /// streak is beyond every limit, the last row serves, as with 12 against 3, 6 and 9.
    /// </summary>
    [TestCase(new[] { 3, 6, 0 }, 3, 1)]
    [TestCase(new[] { 3, 6, 0 }, 5, 2)]
    [TestCase(new[] { 3, 0, 9 }, 50, 2)]
    [TestCase(new[] { 3, 6, 9 }, 12, 3)]
    public void StreakChoosesTheRow(int[] limits, int streak, int id)
        => Assert.That(
            ClearLoopBoard.RowFor([.. limits.Select((limit, i) => Row(30) with { id = i + 1, clear_max = limit })], streak)!.id,
            Is.EqualTo(id));

    /// <summary>
    /// Rows hold 8 and 7 cells in turn, so 30 cells fill four rows. A board ends at 32 rows, or 16
    /// × 15 = 240 cells, however many are wanted.
    /// </summary>
    [TestCase(10, 2, 10)]
    [TestCase(30, 4, 30)]
    [TestCase(300, 32, 240)]
    public void BoardHoldsAsManyCellsAsItsRowSays(int wanted, int rows, int cells)
    {
        var grid = ClearLoopBoard.CreatePazzleArray(Row(wanted), new Random(1)).Grid;
        Assert.That((grid.Count, grid.Sum(row => row.Count(code => code > 0))), Is.EqualTo((rows, cells)));
    }

    /// <summary>
    /// Names that aren't known are passed over and repeated ones are kept. If none is left, the
    /// five default kinds are used.
    /// </summary>
    [TestCase("箱、岩、岩", new[] { 21, 23, 23 })]
    [TestCase("箱、たぬき", new[] { 21 })]
    [TestCase("たぬき", new[] { 16, 22, 21, 4, 8 })]
    [TestCase("", new[] { 16, 22, 21, 4, 8 })]
    public void GimmicksAreReadByName(string names, int[] kinds)
        => Assert.That(ClearLoopGimmicks.Read(names).Select(kind => (int)kind), Is.EqualTo(kinds));

    [Test]
    public void SealedPocketIsEmptied()
    {
        // The first cell touches only rocks, beside and below it, so no shot from below could
        // reach it. The 4 can be reached through the last row, and the 2 and 3 through the 4.
        List<int[]> grid = [[1, Rock, 2, 3], [Rock, 4, Rock], [1, 1, 0, 0]];
        ClearLoopBoard.IntegrityCheck(grid);
        Assert.That(grid, Is.EqualTo(new int[][] { [0, Rock, 2, 3], [Rock, 4, Rock], [1, 1, 0, 0] }));
    }

    [Test]
    public void GeneratedBoardKeepsTheChainsAndVinesOfItsStage()
    {
        // The chains and vines come from the stage, not from the generated grid, so they must
        // still find a place on a board much taller or lower than the stage's own.
        PazzleStageData[] stages = [.. Enumerable.Range(1, 90).Select(stage => tables.Boards.Find(0, stage)!)];
        var (tall, low) = (ClearLoopBoard.CreatePazzleArray(Row(150), new Random(1)),
            ClearLoopBoard.CreatePazzleArray(Row(10), new Random(1)));

        Assert.That(Play(stages.First(stage => stage.ivy.Exists(vine => vine > 0)), tall, 1).pazzle.listIvys, Is.Not.Empty);
        Assert.That(Play(stages.First(stage => stage.chain.Count > 0), low, 1).pazzle.listChains, Is.Not.Empty);
    }

    [TestCaseSource(nameof(ShippedRows))]
    public void MostBoardsOfEachRowAreWonWithItsFewestShots(int id)
    {
        const int Boards = 200;
        var row = tables.ClearLoops.listStage.Single(row => row.id == id);
        var won = 0;

        for (var seed = 0; seed < Boards; seed++)
        {
            // The fewest shots the row allows make this the hardest form of each board.
            var board = ClearLoopBoard.CreatePazzleArray(row, new Random(seed)) with { Shots = row.rest_min };
            Assert.That(SealedCells(board.Grid), Is.Empty, $"seed {seed}");
            var play = Play(tables.Boards.Find(row.event_id, row.stage_id)!, board, seed);
            won += new AutoPlayer(play).Play() ? 1 : 0;
        }

        // The division is whole, so at least 134 of the 200 boards must be won.
        Assert.That(won, Is.GreaterThan(Boards * 2 / 3));
    }

    private static EventClearLoopTable.StageParam Row(int cells) => new(1, 3, 1, cells, cells, 20, 20, 0, "スター");

    private static PazzleManager Play(PazzleStageData stage, ClearLoopBoard board, int seed)
        => new(
            new PazzleOrder(stage) { EventType = EventType.ClearLoop, Grid = board.Grid, ClearLoopRest = board.Shots },
            new Random(seed));

    // By where the cells lie on the screen, not by the generator's own idea of neighbours.
    private static List<System.Numerics.Vector2> SealedCells(List<int[]> grid)
    {
        var geometry = new BoardGeometry(8);
        var cells = grid.SelectMany(
            (row, y) => row.Select((code, x) => (Place: geometry.MathPosition(x, y), Code: code, IsLowest: y == grid.Count - 1)))
            .Where(cell => !ClearLoopGimmicks.IsWall(cell.Code)).ToList();
        // Spreads from the lowest row, where shots arrive, through empty and filled cells alike.
        // Walls were left out above, so no path leads through them.
        var reached = cells.FindAll(cell => cell.IsLowest);

        // The list grows while it is walked, so each newly reached cell is later searched from as
        // well. Touching cells lie one bubble's width apart and the next ones about 1.7, so 1.2
        // tells them apart.
        for (var i = 0; i < reached.Count; i++)
            reached.AddRange(
                [.. cells.Except(reached).Where(cell => (cell.Place - reached[i].Place).Length() < geometry.BubbleWidth * 1.2f)]);

        // Sealed empty cells don't matter, as there is nothing in them to hit.
        return [.. cells.Except(reached).Where(cell => cell.Code > 0).Select(cell => cell.Place)];
    }
}
