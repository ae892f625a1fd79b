/*
 * Runs one simulated player through days of logins against the server's calls and reports on each
 * day. Live sets the client's clock for a login, then does the chores and plays, twice over. The
 * helpers work through one Client and so on one account, whose state carries over, so days must be
 * given in rising order. The count of all plays so far decides whether the next goes to a stage or
 * an event.
 */
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;
using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Tests.Economy;

/// <summary>A simulated player who logs in at fixed hours, does all that there is to do, and plays while there is stamina.</summary>
public sealed class ModelPlayer
{
    // After so many days the player gives all event plays to the map, if that still has a decoration to give.
    private const int EvenDays = 42;

    private static readonly DateTimeOffset firstDay = new(2031, 7, 10, 0, 0, 0, TimeSpan.Zero);
    /// <summary>
    /// The first day has this one login, whatever the habits say.
    /// </summary>
    private static readonly int[] firstHours = [20];

    // From the second day on, half of the plays go to the events.
    private static readonly EventType[] turns =
        [EventType.None, EventType.MiniMap, EventType.None, EventType.DropExchange, EventType.None, EventType.ClearLoop];

    private readonly int[] hours;
    private readonly Gardening gardening;
    private readonly Shopping shopping;
    private readonly StageProgress stages;
    private readonly EventProgress events;

    /// <summary>
    /// The order matters: the helpers need Client, Mixing needs Growing, and the two progress
    /// helpers need Playing and Growing. They must get these same instances, since Live reads the
    /// counters that Playing and Growing hold.
    /// </summary>
    public ModelPlayer(GameTables tables, Habits habits, int seed)
    {
        hours = habits.Hours;
        Client = new ModelClient(tables, new ServerTime(firstDay.AddHours(firstHours[0])), seed);
        Collecting = new Collecting(Client);
        Growing = new Growing(Client);
        Mixing = new Mixing(Client, Growing);
        Playing = new Playing(Client, habits.Slips);
        gardening = new Gardening(Client);
        shopping = new Shopping(Client);
        stages = new StageProgress(Client, Playing, Growing, Mixing);
        events = new EventProgress(Client, Playing, Growing);
    }

    public ModelClient Client { get; }

    public Collecting Collecting { get; }

    public Growing Growing { get; }

    public Mixing Mixing { get; }

    public Playing Playing { get; }

    /// <param name="day">Counted from 1; on days that are left out the player stays away.</param>
    public DayReport Live(int day)
    {
        // These counters run on over all days, so the day's share is a difference: 40 plays before
        // and 52 after give 12.
        var (plays, wins, unpaid) = (Playing.Plays, Playing.Wins, Growing.Unpaid);

        foreach (var hour in day == 1 ? firstHours : hours)
        {
            // Each call is answered for this time, so it is set before the first chore. Day 3 at
            // hour 8 is firstDay plus 2 days and 8 hours.
            Client.Time = new ServerTime(firstDay.AddDays(day - 1).AddHours(hour));
            DoChores();
            PlayWhileThereIsStamina(day);

            // The chores can bring a refill.
            DoChores();
            PlayWhileThereIsStamina(day);
        }

        return Report(day) with { Plays = Playing.Plays - plays, Wins = Playing.Wins - wins, UnpaidTrainings = Growing.Unpaid - unpaid };
    }

    /// <summary>
    /// Collecting runs again at the end, to meet the account as the steps between have left it.
    /// </summary>
    private void DoChores()
    {
        Collecting.Run();
        gardening.Run();
        Growing.Run();
        Mixing.Run();
        shopping.Run();
        Collecting.Run();
    }

    private void PlayWhileThereIsStamina(int day)
    {
        var limit = new LoopLimit("Stamina");

        // The condition itself pays for a play, and a refusal ends the loop.
        while (Client.Try(CallNames.StaminaRecover, new() { [StageKey.Type] = (int)StaminaRequest.SpendForPlay }))
        {
            limit.Count();

            // The turn depends on all plays so far, not on those of the day: after 7 plays, 7 % 6
            // = 1 gives MiniMap, after 8 a main stage follows. Past EvenDays an event turn can
            // become MiniMap, but a None turn stays with the stages.
            if (day > 1 && turns[Playing.Plays % turns.Length] is not EventType.None and var type)
                events.Play(day > EvenDays && events.MissesMapDecoration ? EventType.MiniMap : type);
            else
                stages.Play();
        }
    }

    private static string Describe(Teams need) => $"{need.type_teams} {need.key}:{need.id} {need.num}";

    private DayReport Report(int day)
    {
        var (account, levels, favourite) = (Client.Account, Client.Server.Get<UnitExp>(), Growing.Favourite);
        int Stock(PresentType kind) => account.Items.List(kind).Sum(item => item.Stack.Count);

        // Plays, Wins and UnpaidTrainings aren't set here, because Live adds them as the day's
        // differences.
        return new DayReport
        {
            Day = day,
            Stage = account.Stages.Cleared.Count,
            Stars = account.Stages.Stars(),
            Rank = Client.Tables.Ranks.RankAt(account.RankExp),
            Coins = Client.Coins,
            Prime = Client.Prime,
            Level = levels.LevelOf(favourite),
            LevelMax = favourite.LevelMax,
            SkillLevel = levels.SkillLevelOf(favourite),
            Favourite = favourite.Id,
            WaitsFor = string.Join(" + ", Growing.Obstacles().Select(Describe)),
            Growth = account.Units.List.Sum(unit => levels.LevelOf(unit) + levels.SkillLevelOf(unit)),
            Units = account.Units.Met.Count,
            Cards = account.Items.List(PresentType.ItemHanafuda).Count(),
            Recipes = Mixing.Made.Count,
            Decorations = account.Items.List(PresentType.ItemGoldfishDeco).Count(),
            PuzzleItems = Stock(PresentType.ItemPazzle),
            Food = Stock(PresentType.ItemUnit),
            Laps = events.RecordOf(EventType.MiniMap).Count,
            LoopPoints = events.RecordOf(EventType.ClearLoop).Points,
        };
    }
}
