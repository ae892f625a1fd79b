using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Tables;
using Vivevu.Tests.Server;
using static Vivevu.Rules.Wire.CallNames;

namespace Vivevu.Tests.Economy;

/// <summary>The printout (./test --filter MonthTests --output Detailed) shows what a change of stages, prices or rewards does to a month.</summary>
public class MonthTests
{
    private const int Days = 30;
    private const int FirstGate = 8;

    private static readonly GameTables tables = new(Path.Combine(BuiltContent.Folder, "tables"));

    // Ranks 20 and 30 and the last cards are goals for the second month.
    private static readonly int[] longerMissions = [323, 324, 340];

    private static readonly string[] sourcesAndSinks =
    [
        InGameClear, StaminaRecover, MissionCheck, PresentGet, GachaDraw, GameCoinBuy, UnitFrameAdd, UnitEnhancement, CharaToItem,
        MissionTreeItemUse, KingyoAdd, KingyoFrameAdd, KingyoWater, KingyoTimeBuy, KingyoContest, KingyoOrnamentSet, KingyoStatus,
        KingyoFriendPara, GokuPeachGet, GokuItemPreFrameAdd, UserPreparationUpdate, UserPreparationDelete,
        UserPreparationImmediateUpdate, HanaCardGet, DropItemChange,
    ];

    [Test]
    public void SkilledPlayerGetsOnForAMonth() => Live(new ModelPlayer(tables, slips: 0.4f, seed: 1), Enumerable.Range(1, Days), sourcesAndSinks);

    /// <summary>Ten days away wither the garden, and bring the comeback bonus.</summary>
    [Test]
    public void ClumsyPlayerGetsOnForAMonthDespiteAHoliday()
    {
        var player = new ModelPlayer(tables, slips: 0.9f, seed: 1);
        var days = Enumerable.Range(1, Days).Select(day => day > Days / 2 ? day + 10 : day);

        Live(player, days, [.. sourcesAndSinks, InGameContinue, KingyoRecover]);
        Assert.That(player.Client.Ledger.Spent(PresentType.CurrencyGame, InGameClear), Is.Positive, "coins for rented items");
    }

    private static void Live(ModelPlayer player, IEnumerable<int> days, string[] expectedCalls)
    {
        var month = days.Select(player.Live).ToList();
        var ledger = player.Client.Ledger;
        TestContext.Out.WriteLine($"{DayReport.Head}\n{string.Join('\n', month)}\n\n{ledger}");

        using (Assert.EnterMultipleScope())
        {
            Assert.That(expectedCalls.Except(ledger.Entries.Select(entry => entry.Call)), Is.Empty, "calls that never gave or took anything");
            IsNeverStuck(month);
            FinishesTheMissions(player.Collecting.Claims);
            CollectsMostThings(month);
            UsesWhatIsGiven(ledger);
        }
    }

    private static void IsNeverStuck(List<DayReport> month)
    {
        var allStages = tables.Stage.dataStage.Count;
        var journey = month.TakeWhile(day => day.Stage < allStages).ToList();

        Assert.That(month[0].Plays, Is.GreaterThanOrEqualTo(20), "the first evening is a long one");
        Assert.That(month[0].Stage, Is.GreaterThan(FirstGate), "and leads through the first gate");
        Assert.That(month[13].Rank, Is.GreaterThanOrEqualTo(10), "rank after two weeks");
        Assert.That(month[^1].Stage, Is.EqualTo(allStages), "a month is enough for all stages");

        Assert.That(month[0].UnpaidTrainings, Is.Zero, "trainings that can't be paid on the first evening");
        Assert.That(LongestStandstill(journey, day => day.Stage), Is.LessThanOrEqualTo(2), "days before one gate or stage");
        Assert.That(LongestStandstill(month, day => day.Rank), Is.LessThanOrEqualTo(5), "days without a new rank");
        Assert.That(LongestStandstill(month, day => (day.Growth, day.Units)), Is.LessThanOrEqualTo(2), "days without a level or a new unit");
        Assert.That(LongestStandstill(month, day => (day.Level, day.SkillLevel)), Is.LessThanOrEqualTo(10), "days that the favourite stands still");
    }

    private static void FinishesTheMissions(Dictionary<int, int> claims)
    {
        // By tab: daily, weekly, once, and once in two weeks.
        int[] least = [Days * 2 / 3, 3, 1, 2];

        var rare = tables.Missions.Values.ExceptBy(longerMissions, mission => mission.Id)
            .Where(mission => claims.GetValueOrDefault(mission.Id) < least[mission.Tab])
            .Select(mission => $"{mission.Id}: {claims.GetValueOrDefault(mission.Id)} times");

        Assert.That(rare, Is.Empty, "missions that are finished too seldom");
    }

    private static void CollectsMostThings(List<DayReport> month)
    {
        var end = month[^1];
        Assert.That(end.Units, Is.InRange(tables.Unit.dataMaster.Count * 3 / 5, tables.Unit.dataMaster.Count - 1), "units: most, not all");
        Assert.That(end.Cards, Is.GreaterThanOrEqualTo(tables.Cards.dataHanahuda.Count * 2 / 3), "cards");
        Assert.That(end.Recipes, Is.GreaterThanOrEqualTo(tables.Recipes.Count / 2), "recipes that were mixed");
        Assert.That(end.Decorations, Is.GreaterThanOrEqualTo(tables.Item.listDecorationItem.Count / 2), "decorations");

        // The player gives each event a sixth of the plays. One who gives it two thirds must reach its last reward.
        const int Focus = 4;
        Assert.That(month.Max(day => day.Laps) * Focus, Is.GreaterThanOrEqualTo(tables.EventStages.listReward.Max(lap => lap.clear_count)));
        Assert.That(month.Max(day => day.LoopPoints) * Focus, Is.GreaterThanOrEqualTo(tables.ClearLoops.listReward.Max(row => row.point)));
    }

    private static void UsesWhatIsGiven(Ledger ledger)
    {
        // The tree bears more peaches than the pots can take, so that the player can choose the good ones.
        var hoarded = RewardKinds.ByWord.Values
            .Where(kind => ledger.Spent(kind) * (kind == PresentType.ItemPeach ? 8 : 5) <= ledger.Gained(kind));

        Assert.That(hoarded, Is.Empty, "things that hardly find a use");

        var rent = ledger.Spent(PresentType.CurrencyGame, InGameClear);
        Assert.That(rent, Is.LessThan(ledger.Gained(PresentType.CurrencyGame, InGameClear) / 5), "coins for rented items");
        Assert.That(ledger.Spent(PresentType.CurrencyPrime, InGameContinue), Is.LessThanOrEqualTo(Days * StageRules.ContinuePrice / 2), "continues");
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
