/*
 * Reads the same facts from the game's static state (UserData, UnitResources, ItemResources,
 * EventResources) and from the server's Account, and throws a DriveException at the first
 * difference. Each method covers one area and can be called alone; all numbers end in Compare, and
 * a silent return means that they agree. Both sides are read at the moment of the call, so a
 * change that only one of them has counted yet shows up as a difference.
 */
using Vivevu.Engine;
using Vivevu.Events;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Puzzle;
using Vivevu.Server.Events;
using Vivevu.Server.Player;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>Compares what the game believes the player has with the account on the server.</summary>
internal static class Balances
{
    /// <summary>
    /// Free and bought currency are compared apart, since a mix-up between them would leave their
    /// sum unchanged.
    /// </summary>
    public static void CompareCurrencies(Account account)
    {
        Compare("coins", UserData.currency_game, account.Purse.Coins);
        Compare("free premium currency", UserData.currency_prime_free, account.Purse.Free);
        Compare("bought premium currency", UserData.currency_prime_buy, account.Purse.Bought);
    }

    /// <param name="mayLag">The game may count less than the server, but never more.</param>
    public static void CompareStamina(Account account, long now, bool mayLag)
    {
        UserData.StaminaUpdate();
        var points = account.Stamina.PointsAt(now, UserData.stamina_max);
        // With lag allowed, a game that counts 3 against 5 is lifted to 5 and passes, while 6
        // against 5 stays 6 and throws.
        Compare("stamina", mayLag ? Math.Max(UserData.stamina, points) : UserData.stamina, points);
    }

    public static void CompareItems(Account account)
    {
        foreach (var type in Enum.GetValues<ItemResources.Type>())
        {
            // The item types follow one another in PresentType as they do in ItemResources.Type,
            // so the type's number is the offset from ItemPazzle.
            var kind = PresentType.ItemPazzle + (int)type;
            var known = ItemResources.instance!.GetItems(type).Select(item => item.id);

            // The union also takes in items that only one side lists, which a walk through either
            // list alone would miss.
            foreach (var id in known.Union(account.Items.List(kind).Select(item => item.Id)))
                Compare($"of {type} {id}", ItemResources.instance.GetItemNum(type, id), account.Items.Count(kind, id));
        }
    }

    public static void CompareUnits(Account account)
    {
        var units = UnitResources.getUserUnitData();
        // With equal counts, and each of the server's units found in the game below, the game
        // can't hold a unit that the server lacks.
        Compare("units", units.Count, account.Units.List.Count);
        Compare("places for units", UserData.unit_capacity, account.Units.Capacity);
        Compare("as the partner", UserData.my_unit_id, account.Units.Party.Partner);
        Compare("as the first sub unit", UserData.my_sub1_unit_id, account.Units.Party.FirstSub);
        Compare("as the second sub unit", UserData.my_sub2_unit_id, account.Units.Party.SecondSub);

        foreach (var owned in account.Units.List)
        {
            var unit = units.GetValueOrDefault(owned.Id) ?? throw new DriveException($"The game lacks unit {owned.Id}.");
            Compare($"experience of unit {owned.Id}", unit.getUnitExp(), owned.Exp);
            Compare($"skill experience of unit {owned.Id}", unit.getUnitSkillExp(), owned.SkillExp);
            Compare($"as the level cap of unit {owned.Id}", unit.GetUnitLevelMax(), owned.LevelMax);
            Compare($"as the lock of unit {owned.Id}", unit.getUnitProtection(), owned.IsProtected ? 1 : 0);
        }
    }

    public static void CompareProgress(Account account)
    {
        Compare("rank experience", UserData.rank_exp, account.RankExp);
        Compare("bought mixing slots", UserData.user_item_mix_num, account.Mixing.BoughtPots);
        // A negative entry in stage_progress counts as no stars: 3, -1 and 2 make 5. Only the sums
        // are compared, not the single stages.
        Compare("stars", UserData.stage_progress.Values.Sum(stars => Math.Max(0, stars)), account.Stages.Cleared.Values.Sum(s => s.Stars));
    }

    /// <param name="record">The server's record of the run that the game is in.</param>
    public static void CompareEvent(EventType type, EventRecord record)
    {
        // Without clear data the game counts as having 0 of everything, which is right only if the
        // server's record is empty too.
        var known = EventResources.instance!.GetClearData(type);
        Compare($"laps or streak in {type}", known?.param1 ?? 0, record.Count);
        Compare($"points in {type}", (known?.param2 + known?.param3) ?? 0, record.Points + record.NewPoints);

        if (EventClearLoopManager.instance is { Progress: var road })
        {
            Compare("banked points", road.Points, record.Points);
            // NextReward is the first one not yet claimed: 4 means that 3 are claimed. The cap
            // holds the number at the length of the list once all are claimed.
            Compare("rewards for points", road.Claimed, Math.Min(record.NextReward - 1, road.Rewards.Count));
        }
    }

    /// <summary>
    /// The text in what follows the game's number in the message, as in "The game has 3 coins, the
    /// server 2."
    /// </summary>
    private static void Compare(string what, long ofGame, long ofServer)
    {
        if (ofGame != ofServer)
            throw new DriveException($"The game has {ofGame} {what}, the server {ofServer}.");
    }
}
