using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;

namespace Vivevu.Tests.Economy;

/// <summary>A simulated player who logs in three times a day, does all that there is to do, and plays while there is stamina.</summary>
public sealed class ModelPlayer
{
    private static readonly DateTimeOffset firstDay = new(2031, 7, 10, 0, 0, 0, TimeSpan.Zero);
    private static readonly int[] hours = [8, 13, 20];
    private static readonly int[] firstHours = [20];

    // From the second day on, half of the plays go to the events.
    private static readonly EventType[] turns =
        [EventType.None, EventType.MiniMap, EventType.None, EventType.DropExchange, EventType.None, EventType.ClearLoop];

    private readonly Gardening gardening;
    private readonly Shopping shopping;
    private readonly StageProgress stages;
    private readonly EventProgress events;

    /// <param name="slips">How often the player throws without much thought, from 0 to 1.</param>
    public ModelPlayer(GameTables tables, float slips, int seed)
    {
        Client = new ModelClient(tables, new ServerTime(firstDay.AddHours(firstHours[0])), seed);
        Collecting = new Collecting(Client);
        Growing = new Growing(Client);
        Mixing = new Mixing(Client, Growing);
        Playing = new Playing(Client, slips);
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
        var (plays, wins, unpaid) = (Playing.Plays, Playing.Wins, Growing.Unpaid);

        foreach (var hour in day == 1 ? firstHours : hours)
        {
            Client.Time = new ServerTime(firstDay.AddDays(day - 1).AddHours(hour));
            DoChores();
            PlayWhileThereIsStamina(day);

            // The chores can bring a refill.
            DoChores();
            PlayWhileThereIsStamina(day);
        }

        return Report(day) with { Plays = Playing.Plays - plays, Wins = Playing.Wins - wins, UnpaidTrainings = Growing.Unpaid - unpaid };
    }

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

        while (Client.Try(CallNames.StaminaRecover, new() { [StageKey.Type] = (int)StaminaRequest.SpendForPlay }))
        {
            limit.Count();

            if (day > 1 && turns[Playing.Plays % turns.Length] is not EventType.None and var type)
                events.Play(type);
            else
                stages.Play();
        }
    }

    private DayReport Report(int day)
    {
        var (account, levels, favourite) = (Client.Account, Client.Server.Get<UnitExp>(), Growing.Favourite);
        int Stock(PresentType kind) => account.Items.List(kind).Sum(item => item.Stack.Count);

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
