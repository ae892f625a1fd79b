/*
 * Lives a simulated player's days directly on an account, by calling methods of the server's
 * classes. Each login spends first, plays until the stamina no longer pays for a play, and then
 * spends again what the plays have brought. Before each play StageProgress is told the current
 * wish of Spending, and a won result goes to InGameClearCall for its reward. The account runs on
 * from day to day.
 */
using Vivevu.Rules;
using Vivevu.Server.Api;
using Vivevu.Server.App;
using Vivevu.Server.Player;
using Vivevu.Server.Puzzle;
using Vivevu.Server.StageSelect;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;

namespace Vivevu.Tests.Economy;

/// <summary>
/// A simulated player who logs in three times a day and plays while there is stamina. The server's own
/// rules take and pay; only the clock is moved by hand.
/// </summary>
public sealed class ModelPlayer
{
    private static readonly int[] hours = [8, 13, 20];
    private static readonly int[] firstHours = [20];

    private readonly GameTables tables;
    private readonly CallFactory server;
    private readonly StageProgress progress;
    private readonly Spending spending;
    private readonly Random random;
    private readonly DateTimeOffset firstDay;
    private readonly Account account;

    /// <param name="slips">How often the player throws without much thought, from 0 to 1.</param>
    public ModelPlayer(GameTables tables, float slips, int seed)
    {
        this.tables = tables;
        random = new Random(seed);
        server = new CallFactory(tables);
        // One generator serves stages, spending and rewards, so an added draw in one of them
        // shifts what the others get afterwards.
        progress = new StageProgress(tables, server.Get<UnitExp>(), server.Get<NextStageOpenCall>(), slips, random);
        spending = new Spending(tables, server, random);
        firstDay = new DateTimeOffset(2031, 7, 10, 0, 0, 0, TimeSpan.Zero);
        account = server.Get<InitCall>().Begin(1, "device", new ServerTime(firstDay.AddHours(firstHours[0])));
    }

    /// <summary>
    /// The sequence is lazy: a day is lived when its report is fetched. The account isn't reset, so
    /// go through the result only once.
    /// </summary>
    public IEnumerable<DayReport> Live(int days) => Enumerable.Range(1, days).Select(LiveDay);

    private DayReport LiveDay(int day)
    {
        var (plays, wins, unpaid) = (0, 0, spending.Unpaid);

        foreach (var hour in day == 1 ? firstHours : hours)
        {
            var time = new ServerTime(firstDay.AddDays(day - 1).AddHours(hour));
            account.Counters.StartNewPeriods(time);
            spending.Run(account, time);

            // Stamina is taken in the condition, before the outcome is known. The limit is counted
            // in the iterator, which the continue after a lost play still reaches.
            for (var limit = new LoopLimit("Stamina"); server.Get<StaminaRecoverCall>().PayForPlay(account, time.Seconds); limit.Count())
            {
                plays++;

                // Null stands for a play that wasn't won: it stays in plays, but brings no reward.
                if (progress.Play(account, spending.Wish) is not { } result)
                    continue;

                server.Get<InGameClearCall>().Pay(account, result, time, random);
                wins++;
            }

            spending.Run(account, time);
        }

        var levels = server.Get<UnitExp>();
        // Taken after the last login, so the levels reported are those of the unit that leads the
        // party at the day's end.
        var party = Spending.Party(account);

        return new DayReport
        {
            Day = day,
            Plays = plays,
            Wins = wins,
            Stage = account.Stages.Cleared.Count,
            Stars = account.Stages.Stars(),
            Rank = tables.Ranks.RankAt(account.RankExp),
            Stamina = tables.Ranks.StaminaAt(account.RankExp),
            Coins = account.Purse.Coins,
            Prime = account.Purse.Free + account.Purse.Bought,
            Level = levels.LevelOf(party[0]),
            LevelMax = party[0].LevelMax,
            SkillLevel = levels.SkillLevelOf(party[0]),
            Growth = account.Units.List.Sum(unit => levels.LevelOf(unit) + levels.SkillLevelOf(unit)),
            Units = account.Units.Met.Count,
            PuzzleItems = account.Items.List(PresentType.ItemPazzle).Sum(item => item.Stack.Count),
            Food = account.Items.List(PresentType.ItemUnit).Sum(item => item.Stack.Count),
            UnpaidTrainings = spending.Unpaid - unpaid,
        };
    }
}
