/*
 * Lets simulated players live through thirty days of the game and checks that progress, income and
 * spending stay within wide bounds. Each test passes its habits and a list of day numbers to Live,
 * which runs one ModelPlayer per seed and returns a Month with the daily reports and the player.
 * The checks then read these reports, the ledger of the player's client and the mission claims,
 * mostly as averages or sums over the players. Skilled and clumsy players go through DoEverything,
 * casual ones only through the checks on progress and on hoarding.
 */
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Tables;
using Vivevu.Tests.Server;
using static Vivevu.Rules.Wire.CallNames;

namespace Vivevu.Tests.Economy;

/// <summary>
/// A single month hangs on chance: one random number more anywhere in the game makes another of it. So the mean of several players
/// is judged, and each bound lies far outside its spread.
/// The printout (./test --filter MonthTests --output Detailed) shows what a change of stages, prices or rewards does to a month.
/// </summary>
public class MonthTests
{
    /// <summary>
    /// The seeds run from 1 to this number. Plenty in UseWhatIsGiven grows with it, while the
    /// averages keep their bounds.
    /// </summary>
    private const int Players = 4;
    /// <summary>
    /// Counts the days that are played, not those that pass. The bounds for daily missions (30 * 2
    /// / 3 = 20 claims) and for continues (30 / 2 = 15) follow from it.
    /// </summary>
    private const int Days = 30;
    /// <summary>
    /// The first evening must on average end past this stage, so the lower bound there is 8 + 1 =
    /// 9.
    /// </summary>
    private const int FirstGate = 8;
    private const int SecondChapterEnd = 30;

    /// <summary>
    /// Shared by the players that Live runs in parallel and by the checks afterwards, so a
    /// simulated day must not change it.
    /// </summary>
    private static readonly GameTables tables = new(Path.Combine(BuiltContent.Folder, "tables"));

    // Ranks 20 and 30 and the last cards can take longer than a month; LongTermTests waits for them.
    private static readonly int[] longerMissions = [1911, 1921, 1922];

    /// <summary>
    /// DoEverything wants each of these in the ledger of at least one player. A name belongs here
    /// only if its call books a gain or a cost there; otherwise the check fails however often it is
    /// made.
    /// </summary>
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
    public void SkilledPlayersGetOnForAMonth()
    {
        var months = Live(Habits.Skilled, Enumerable.Range(1, Days));

        using (Assert.EnterMultipleScope())
        {
            // A player who never wins the last stage counts as int.MaxValue, so a single one lifts
            // the average far beyond the upper bound.
            Assert.That(months.Average(DayOfLastStage), Is.InRange(5, 8), "about a chapter a day");
            AreNeverStuck(months);
            DoEverything(months, sourcesAndSinks);
        }
    }

    /// <summary>Ten days away wither the garden, and bring the comeback bonus.</summary>
    [Test]
    public void ClumsyPlayersGetOnForAMonthDespiteAHoliday()
    {
        // Days 1 to 15 stay as they are and 16 to 30 become 26 to 40. So thirty days are still
        // played, with days 16 to 25 left out.
        var months = Live(Habits.Clumsy, Enumerable.Range(1, Days).Select(day => day > Days / 2 ? day + 10 : day));

        using (Assert.EnterMultipleScope())
        {
            Assert.That(months.Average(DayOfLastStage), Is.InRange(6, 14), "the last stage within two weeks");
            AreNeverStuck(months);
            // Only clumsy players are expected to continue a lost stage and to revive the garden,
            // so these two calls are not asked of the skilled ones.
            DoEverything(months, [.. sourcesAndSinks, InGameContinue, KingyoRecover]);
            // The lower bound to PayLittleForHelp, which has already run within DoEverything: some
            // coins must go into rent, but less than a fifth of those earned by clears.
            Assert.That(
                months.Sum(month => month.Ledger.Spent(PresentType.CurrencyGame, InGameClear)), Is.Positive, "coins for rented items");
        }
    }

    [Test]
    public void CasualPlayersGetOnWithOneVisitADay()
    {
        var months = Live(Habits.Casual, Enumerable.Range(1, Days));

        using (Assert.EnterMultipleScope())
        {
            Assert.That(months.Average(DayOfLastStage), Is.InRange(9, 14), "the last stage in the second week");
            AreNeverStuck(months);
            // With 25 percent the limit for cards falls to 25 - 25 = 0. Since a share equal to the
            // limit is still reported, at least one card must be spent even so.
            UseWhatIsGiven(months, leastPercent: 25);
        }
    }

    private static List<Month> Live(Habits habits, IEnumerable<int> days)
    {
        // Each player lives the days in order, because a day builds on the state the one before
        // has left. Only different players run side by side, and AsOrdered keeps the months in the
        // order of their seeds.
        var months = Enumerable.Range(1, Players).AsParallel().AsOrdered()
            .Select(seed => new ModelPlayer(tables, habits, seed))
            .Select(player => new Month([.. days.Select(player.Live)], player)).ToList();

        // Printed only after ToList has finished all players, so that their reports don't get
        // mixed up.
        foreach (var month in months)
            TestContext.Out.WriteLine($"{DayReport.Head}\n{string.Join('\n', month.Days)}\n\n{month.Ledger}\n");

        return months;
    }

    /// <summary>
    /// Takes the first day whose report shows the last stage. The int.MaxValue for a player who
    /// never gets there makes the range checks fail instead of leaving that player out.
    /// </summary>
    private static int DayOfLastStage(Month month)
        => month.Days.Find(day => day.Stage == tables.Stage.dataStage.Count)?.Day ?? int.MaxValue;

    private static void AreNeverStuck(List<Month> months)
    {
        Assert.That(months.Average(month => month.Days[0].Plays), Is.GreaterThanOrEqualTo(20), "plays on the first evening");
        Assert.That(
            months.Average(month => month.Days[0].Stage), Is.InRange(FirstGate + 1, SecondChapterEnd), "stages on the first evening");
        // Less than 1 on average means that the four players together put off at most three
        // trainings in their first four days.
        Assert.That(
            months.Average(month => month.Days.Take(4).Sum(day => day.UnpaidTrainings)), Is.LessThan(1),
            "trainings that can't be paid in the first days");
        // Journey stops before the last stage is won. With the whole month, the days after it
        // would count as a standstill, as the stage can't rise any more.
        Assert.That(
            months.Average(month => LongestStandstill(month.Journey, day => day.Stage)), Is.LessThanOrEqualTo(2),
            "days before one gate or stage");
        Assert.That(
            months.Average(month => LongestStandstill(month.Days, day => day.Rank)), Is.LessThanOrEqualTo(4), "days without a new rank");
        // The pair counts as unchanged only if both parts are, so either more growth or another
        // unit ends the standstill.
        Assert.That(
            months.Average(month => LongestStandstill(month.Days, day => (day.Growth, day.Units))), Is.LessThanOrEqualTo(2),
            "days without a level or a unit");
        Assert.That(months.Average(LongestWait), Is.LessThanOrEqualTo(8), "days of the favourite at one level cap");
    }

    /// <summary>
    /// Counts the waiting days for each pair of favourite and level cap, and takes the largest
    /// count. The days needn't follow each other. Without any waiting day DefaultIfEmpty supplies a
    /// 0, where Max alone would throw.
    /// </summary>
    private static int LongestWait(Month month) => month.Days.Where(day => day.WaitsFor != "")
        .CountBy(day => (day.Favourite, day.LevelMax)).Select(cap => cap.Value).DefaultIfEmpty().Max();

    private static void DoEverything(List<Month> months, string[] expectedCalls)
    {
        // The calls of all players are put together, so it is enough if one of them has made a
        // call once.
        var calls = months.SelectMany(month => month.Ledger.Entries).Select(entry => entry.Call);
        var granted = months.SelectMany(month => month.Player.Client.Granted);

        Assert.That(expectedCalls.Except(calls), Is.Empty, "calls that never gave or took anything");
        Assert.That(indirectSources.Except(granted), Is.Empty, "calls that were always refused");
        FinishTheMissions(months);
        EarnSomeDrawsByThem(months);
        // Only the report of the last day counts here, as the state in which the month ends.
        CollectMostThings([.. months.Select(month => month.Days[^1])]);
        ComeNearTheEventsLastRewards(months);
        UseWhatIsGiven(months, leastPercent: 40);
        PayLittleForHelp(months);
    }

    private static void FinishTheMissions(List<Month> months)
    {
        // By tab: daily, weekly, once, and once in two weeks. What comes once may come later for some.
        double[] least = [Days * 2 / 3, 3, 0.5, 1.5];

        // The mission's tab is the index into the bounds above, so a tab beyond 3 would throw. A
        // mission without a claim counts as 0. In the third tab two claims among four players
        // average 0.5 and pass, while one gives 0.25 and is reported.
        var rare =
            from mission in tables.Missions.Values.ExceptBy(longerMissions, mission => mission.Id)
            let times = months.Average(month => month.Player.Collecting.Claims.GetValueOrDefault(mission.Id))
            where times < least[mission.Tab]
            select $"{mission.Id}: {times} times";

        Assert.That(rare, Is.Empty, "missions that are finished too seldom");
    }

    // All missions together pay little more than a draw of ten a week.
    private static void EarnSomeDrawsByThem(List<Month> months)
    {
        // Gachas for coins count as 0, because their price is in another currency and would
        // distort the maximum.
        var mostDraws = 6 * tables.Gachas.Max(gacha => gacha.CategoryId == GachaRules.CoinCategory ? 0 : gacha.NeedValue10);
        Assert.That(
            months.Average(month => month.Ledger.Gained(PresentType.CurrencyPrime, MissionCheck)), Is.LessThan(mostDraws),
            "premium currency from missions");
    }

    private static void CollectMostThings(List<DayReport> ends)
    {
        // Whole-number division rounds the bounds down. With 20 units the average must lie between
        // 12 and 19, so a month in which all players own everything fails too.
        var units = tables.Unit.dataMaster.Count;
        Assert.That(ends.Average(end => end.Units), Is.InRange(units * 3 / 5, units - 1), "units: most, not all");
        Assert.That(ends.Average(end => end.Cards), Is.GreaterThanOrEqualTo(tables.Cards.dataHanahuda.Count * 2 / 3), "cards");
        Assert.That(ends.Average(end => end.Recipes), Is.GreaterThanOrEqualTo(tables.Recipes.Count / 2), "recipes that were mixed");
        Assert.That(
            ends.Average(end => end.Decorations), Is.GreaterThanOrEqualTo(tables.Item.listDecorationItem.Count / 2), "decorations");
    }

    // The players give each event a sixth of the plays. One who gives it most of them must reach its last reward.
    private static void ComeNearTheEventsLastRewards(List<Month> months)
    {
        // Five times a sixth of the plays is five sixths. A last reward at 10 laps is thus in
        // reach if the players average 2.
        const int Focus = 5;
        var lastLap = tables.EventStages.listReward.Max(lap => lap.clear_count);
        var lastPoints = tables.ClearLoops.listReward.Max(row => row.point);

        // The best day of the month is taken rather than the last one, so it does no harm if the
        // figure is lower again later.
        Assert.That(
            months.Average(month => month.Days.Max(day => day.Laps)) * Focus, Is.GreaterThanOrEqualTo(lastLap), "laps of the map");
        Assert.That(
            months.Average(month => month.Days.Max(day => day.LoopPoints)) * Focus, Is.GreaterThanOrEqualTo(lastPoints),
            "points of the clear loop");
    }

    private static void UseWhatIsGiven(List<Month> months, int leastPercent)
    {
        // Counted over all players together: 30 * 4 = 120 pieces of one thing.
        const int Plenty = 30 * Players;

        // A card waits until its set is complete, which for most sets is later than the first month.
        int LeastPercent(PresentType kind) => kind == PresentType.ItemHanafuda ? leastPercent - 25 : leastPercent;

        // Multiplying instead of dividing avoids rounding and a division by zero. At 40 percent of
        // 200 gained, 80 spent is still reported and 81 is not. A kind that was neither gained nor
        // spent is reported as well, since 0 <= 0.
        var hoarded =
            from kind in RewardKinds.ByWord
            let gained = months.Sum(month => month.Ledger.Gained(kind.Value))
            let spent = months.Sum(month => month.Ledger.Spent(kind.Value))
            where spent * 100 <= gained * LeastPercent(kind.Value)
            select $"{kind.Key}: {spent} of {gained} used";

        // Looks at single things where the query above looks at whole kinds, so one useless item
        // can't hide behind others of its kind. If any player has spent one, it counts as used.
        var unused = months.SelectMany(month => month.Ledger.Sums()).GroupBy(sum => sum.Thing)
            .Where(sums => sums.Sum(sum => sum.Gained) >= Plenty && sums.All(sum => sum.Spent == 0))
            .Select(sums => sums.Key);

        Assert.That(hoarded, Is.Empty, "kinds of things that pile up");
        Assert.That(unused, Is.Empty, "given often, but never used");
    }

    private static void PayLittleForHelp(List<Month> months)
    {
        var rent = months.Sum(month => month.Ledger.Spent(PresentType.CurrencyGame, InGameClear));
        var earned = months.Sum(month => month.Ledger.Gained(PresentType.CurrencyGame, InGameClear));
        // Premium currency spent on continues, divided by the price of one, gives the number of
        // continues per player.
        var continues = months.Average(month => month.Ledger.Spent(PresentType.CurrencyPrime, InGameContinue)) / StageRules.ContinuePrice;

        Assert.That(rent, Is.LessThan(earned / 5), "coins for rented items");
        Assert.That(continues, Is.LessThanOrEqualTo(Days / 2), "continues");
    }

    /// <summary>
    /// Counts how many times in a row the height equals that of the day before. Heights 3, 3, 3, 4
    /// give 1, 2, 0 and so the result 2. Fewer than two days give 0.
    /// </summary>
    private static int LongestStandstill<T>(IEnumerable<DayReport> days, Func<DayReport, T> height)
        where T : notnull
    {
        var (longest, now) = (0, 0);

        foreach (var (before, day) in days.Zip(days.Skip(1)))
        {
            now = height(day).Equals(height(before)) ? now + 1 : 0;
            longest = Math.Max(longest, now);
        }

        return longest;
    }

    /// <summary>
    /// What is left of one player's simulation: the reports in the order they were lived, and the
    /// player, whose client still holds the ledger and the account's history.
    /// </summary>
    private sealed record Month(List<DayReport> Days, ModelPlayer Player)
    {
        public Ledger Ledger => Player.Client.Ledger;

        /// <summary>The days before the last stage was won.</summary>
        public IEnumerable<DayReport> Journey => Days.TakeWhile(day => day.Stage < tables.Stage.dataStage.Count);
    }
}
