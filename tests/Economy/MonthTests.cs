using Vivevu.Server.Tables;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Economy;

public class MonthTests
{
    private const int FirstGate = 8;

    /// <summary>The printed report shows what a change of stages, prices or rewards does to a month.</summary>
    [TestCase(0.4f, TestName = "SkilledPlayerGetsOnForAMonth")]
    [TestCase(0.9f, TestName = "ClumsyPlayerGetsOnForAMonth")]
    public void PlayerGetsOnForAMonth(float slips)
    {
        var tables = new GameTables(Path.Combine(BuiltContent.Folder, "tables"));
        var player = new ModelPlayer(tables, slips, seed: 1);
        var month = Enumerable.Range(1, 30).Select(player.Live).ToList();
        TestContext.Out.WriteLine($"{player.Client.Ledger}\nrentals {player.Playing.Rentals}");
        TestContext.Out.WriteLine(string.Join(' ', tables.Missions.Keys.Select(id => $"{id}:{player.Collecting.Claims.GetValueOrDefault(id)}")));
        TestContext.Out.WriteLine(string.Join('\n', month.Select(day => day.ToString()).Prepend(DayReport.Head)));

        var allStages = tables.Stage.dataStage.Count;
        var journey = month.TakeWhile(day => day.Stage < allStages).ToList();

        using (Assert.EnterMultipleScope())
        {
            Assert.That(month[0].Plays, Is.GreaterThanOrEqualTo(20), "the first client is a long one");
            Assert.That(month[0].Stage, Is.GreaterThan(FirstGate), "and leads through the first gate");
            Assert.That(month[7].Rank, Is.GreaterThanOrEqualTo(10), "rank a week after the first client");
            Assert.That(month[^1].Stage, Is.EqualTo(allStages), "a month is enough for all stages");

            Assert.That(month.Take(4).Sum(day => day.UnpaidTrainings), Is.Zero, "trainings that a new player can't pay");
            Assert.That(LongestStandstill(journey, day => day.Stage), Is.LessThanOrEqualTo(2), "days before one gate or stage");
            Assert.That(LongestStandstill(month, day => day.Rank), Is.LessThanOrEqualTo(5), "days without a new rank");
            Assert.That(LongestStandstill(month, day => (day.Growth, day.Units)), Is.LessThanOrEqualTo(4), "days without a level or a new unit");
        }
    }

    private static int LongestStandstill<T>(List<DayReport> days, Func<DayReport, T> height)
        where T : notnull
    {
        var (longest, now) = (0, 0);

        for (var day = 1; day < days.Count; day++)
        {
            now = height(days[day]).Equals(height(days[day - 1])) ? now + 1 : 0;
            longest = Math.Max(longest, now);
        }

        return longest;
    }
}
