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
/// Somebody with ordinary habits, who comes three times a day and plays while there is stamina. The server's own
/// rules take and pay; only the clock is moved by hand.
/// </summary>
public sealed class Visitor
{
    private static readonly int[] hours = [8, 13, 20];
    private static readonly int[] firstHours = [20];

    private readonly GameTables tables;
    private readonly Registry server;
    private readonly Road road;
    private readonly Spending spending;
    private readonly Random random;
    private readonly DateTimeOffset firstDay;
    private readonly Account account;

    /// <param name="slips">How often the visitor throws without much thought, from 0 to 1.</param>
    public Visitor(GameTables tables, float slips, int seed)
    {
        this.tables = tables;
        random = new Random(seed);
        server = new Registry(tables);
        road = new Road(tables, server.Get<UnitExp>(), server.Get<NextStageOpenCall>(), slips, random);
        spending = new Spending(tables, server, random);
        firstDay = new DateTimeOffset(2031, 7, 10, 0, 0, 0, TimeSpan.Zero);
        account = server.Get<InitCall>().Begin(1, "device", new Moment(firstDay.AddHours(firstHours[0])));
    }

    public IEnumerable<DiaryPage> Live(int days) => Enumerable.Range(1, days).Select(LiveDay);

    private DiaryPage LiveDay(int day)
    {
        var (plays, wins, unpaid) = (0, 0, spending.Unpaid);

        foreach (var hour in day == 1 ? firstHours : hours)
        {
            var moment = new Moment(firstDay.AddDays(day - 1).AddHours(hour));
            account.Deeds.Turn(moment);
            spending.Run(account, moment);

            for (; server.Get<StaminaRecoverCall>().Spend(account, moment.Seconds); plays++)
            {
                if (road.Play(account, spending.Wish) is not { } result)
                    continue;

                server.Get<InGameClearCall>().Pay(account, result, moment, random);
                wins++;
            }

            spending.Run(account, moment);
        }

        var levels = server.Get<UnitExp>();
        var party = Spending.Party(account);

        return new DiaryPage
        {
            Day = day,
            Plays = plays,
            Wins = wins,
            Stage = account.Stages.Cleared.Count,
            Souls = account.Stages.Souls(),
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
            UnpaidMeals = spending.Unpaid - unpaid,
        };
    }
}
