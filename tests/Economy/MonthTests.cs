using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Tables;
using Vivevu.Tests.Server;
using static Vivevu.Rules.Wire.CallNames;

namespace Vivevu.Tests.Economy;

/// <summary>
/// The printout (./test --filter MonthTests --output Detailed) shows what a change of stages, prices or rewards does to a month.
/// </summary>
public class MonthTests
{
    private const int Days = 30;
    private const int FirstGate = 8;
    private const int SecondChapterEnd = 30;

    private static readonly GameTables tables = new(Path.Combine(BuiltContent.Folder, "tables"));

    // Ranks 20 and 30 and the last cards can take longer than a month; LongTermTests waits for them.
    private static readonly int[] longerMissions = [323, 324, 340];

    private static readonly string[] sourcesAndSinks =
    [
        InGameClear, StaminaRecover, MissionCheck, PresentGet, GachaDraw, GameCoinBuy, UnitFrameAdd, UnitEnhancement, CharaToItem,
        MissionTreeItemUse, KingyoAdd, KingyoFrameAdd, KingyoWater, KingyoTimeBuy, KingyoContest, KingyoOrnamentSet, KingyoStatus,
        KingyoFriendPara, GokuPeachGet, GokuItemPreFrameAdd, UserPreparationUpdate, UserPreparationDelete,
        UserPreparationImmediateUpdate, HanaCardGet, DropItemChange,
    ];

    // What these give goes into the present box or onto a unit, where the ledger doesn't look.
    private static readonly string[] indirectSources = [LoginBonus, MissionTree, MarasonIventGet];

    [Test]
    public void SkilledPlayerGetsOnForAMonth()
    {
        var player = new ModelPlayer(tables, Habits.Skilled, seed: 1);
        var month = Live(player, Enumerable.Range(1, Days));

        using (Assert.EnterMultipleScope())
        {
            Assert.That(DayOfLastStage(month), Is.InRange(6, 8), "about a chapter a day");
            IsNeverStuck(month);
            DoesEverything(player, month, sourcesAndSinks);
        }
    }

    /// <summary>Ten days away wither the garden, and bring the comeback bonus.</summary>
    [Test]
    public void ClumsyPlayerGetsOnForAMonthDespiteAHoliday()
    {
        var player = new ModelPlayer(tables, Habits.Clumsy, seed: 1);
        var month = Live(player, Enumerable.Range(1, Days).Select(day => day > Days / 2 ? day + 10 : day));

        using (Assert.EnterMultipleScope())
        {
            Assert.That(DayOfLastStage(month), Is.InRange(7, 14), "the last stage in the second week");
            IsNeverStuck(month);
            DoesEverything(player, month, [.. sourcesAndSinks, InGameContinue, KingyoRecover]);
            Assert.That(player.Client.Ledger.Spent(PresentType.CurrencyGame, InGameClear), Is.Positive, "coins for rented items");
        }
    }

    [Test]
    public void CasualPlayerGetsOnWithOneVisitADay()
    {
        var player = new ModelPlayer(tables, Habits.Casual, seed: 1);
        var month = Live(player, Enumerable.Range(1, Days));

        using (Assert.EnterMultipleScope())
        {
            Assert.That(DayOfLastStage(month), Is.InRange(9, 14), "the last stage in the second week");
            IsNeverStuck(month);
            UsesWhatIsGiven(player.Client.Ledger, leastPercent: 30);
        }
    }

    private static List<DayReport> Live(ModelPlayer player, IEnumerable<int> days)
    {
        var month = days.Select(player.Live).ToList();
        TestContext.Out.WriteLine($"{DayReport.Head}\n{string.Join('\n', month)}\n\n{player.Client.Ledger}");
        return month;
    }

    private static int? DayOfLastStage(List<DayReport> month) => month.Find(day => day.Stage == tables.Stage.dataStage.Count)?.Day;

    private static void IsNeverStuck(List<DayReport> month)
    {
        var journey = month.TakeWhile(day => day.Stage < tables.Stage.dataStage.Count).ToList();
        var waits = month.Where(day => day.WaitsFor != "").CountBy(day => (day.Favourite, day.LevelMax));

        Assert.That(month[0].Plays, Is.GreaterThanOrEqualTo(20), "plays on the first evening");
        Assert.That(month[0].Stage, Is.InRange(FirstGate + 1, SecondChapterEnd), "stages on the first evening");
        Assert.That(month.Take(4).Select(day => day.UnpaidTrainings), Is.All.Zero, "trainings that can't be paid in the first days");
        Assert.That(LongestStandstill(journey, day => day.Stage), Is.LessThanOrEqualTo(2), "days before one gate or stage");
        Assert.That(LongestStandstill(month, day => day.Rank), Is.LessThanOrEqualTo(4), "days without a new rank");
        Assert.That(LongestStandstill(month, day => (day.Growth, day.Units)), Is.LessThanOrEqualTo(2), "days without a level or a unit");
        Assert.That(waits.Select(cap => cap.Value), Is.All.LessThanOrEqualTo(7), "days of the favourite at one level cap");
    }

    private static void DoesEverything(ModelPlayer player, List<DayReport> month, string[] expectedCalls)
    {
        var ledger = player.Client.Ledger;
        Assert.That(expectedCalls.Except(ledger.Entries.Select(entry => entry.Call)), Is.Empty, "calls that never gave or took anything");
        Assert.That(indirectSources.Except(player.Client.Granted), Is.Empty, "calls that were always refused");
        FinishesTheMissions(player.Collecting.Claims);
        CollectsMostThings(month[^1]);
        ComesNearTheEventsLastRewards(month);
        UsesWhatIsGiven(ledger, leastPercent: 50);
        PaysLittleForHelp(ledger);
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

    private static void CollectsMostThings(DayReport end)
    {
        var units = tables.Unit.dataMaster.Count;
        Assert.That(end.Units, Is.InRange(units * 3 / 5, units - 1), "units: most, not all");
        Assert.That(end.Cards, Is.GreaterThanOrEqualTo(tables.Cards.dataHanahuda.Count * 2 / 3), "cards");
        Assert.That(end.Recipes, Is.GreaterThanOrEqualTo(tables.Recipes.Count / 2), "recipes that were mixed");
        Assert.That(end.Decorations, Is.GreaterThanOrEqualTo(tables.Item.listDecorationItem.Count / 2), "decorations");
    }

    // The player gives each event a sixth of the plays. One who gives it two thirds must reach its last reward.
    private static void ComesNearTheEventsLastRewards(List<DayReport> month)
    {
        const int Focus = 4;
        var lastLap = tables.EventStages.listReward.Max(lap => lap.clear_count);
        var lastPoints = tables.ClearLoops.listReward.Max(row => row.point);

        Assert.That(month.Max(day => day.Laps) * Focus, Is.GreaterThanOrEqualTo(lastLap), "laps of the map");
        Assert.That(month.Max(day => day.LoopPoints) * Focus, Is.GreaterThanOrEqualTo(lastPoints), "points of the clear loop");
    }

    private static void UsesWhatIsGiven(Ledger ledger, int leastPercent)
    {
        const int Plenty = 30;

        // A card waits until its set is complete, which for most sets is later than the first month.
        int LeastPercent(PresentType kind) => kind == PresentType.ItemHanafuda ? leastPercent - 20 : leastPercent;

        var hoarded = RewardKinds.ByWord
            .Where(kind => ledger.Spent(kind.Value) * 100 <= ledger.Gained(kind.Value) * LeastPercent(kind.Value))
            .Select(kind => $"{kind.Key}: {ledger.Spent(kind.Value)} of {ledger.Gained(kind.Value)} used");

        Assert.That(hoarded, Is.Empty, "kinds of things that pile up");
        Assert.That(ledger.Sums().Where(thing => thing is { Gained: >= Plenty, Spent: 0 }), Is.Empty, "given often, but never used");
    }

    private static void PaysLittleForHelp(Ledger ledger)
    {
        var rent = ledger.Spent(PresentType.CurrencyGame, InGameClear);
        var continues = ledger.Spent(PresentType.CurrencyPrime, InGameContinue) / StageRules.ContinuePrice;

        Assert.That(rent, Is.LessThan(ledger.Gained(PresentType.CurrencyGame, InGameClear) / 5), "coins for rented items");
        Assert.That(continues, Is.LessThanOrEqualTo(Days / 2), "continues");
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
