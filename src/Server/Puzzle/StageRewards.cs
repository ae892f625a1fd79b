/*
 * Works out the coins, experience and drops of a cleared stage. Draw takes the party stored with
 * the account's play, finds the drop table through TableOf and the range of coins through CoinsOf,
 * then rolls the rest with the caller's Random. The sub units' passives raise coins, both kinds of
 * experience and the chance of a second drop. The rate of an event's bonus units multiplies either
 * the coins or the event items, depending on the mode and the drop.
 */
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Server.Events;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Puzzle;

/// <summary>What a cleared stage gives.</summary>
public sealed record StageLoot(int Coins, int RankExp, int UnitExp, IReadOnlyList<Reward> Drops);

/// <summary>Draws the rewards of a clear from the table that the player saw before the play.</summary>
public sealed class StageRewards(GameTables tables)
{
    // Events pay like this chapter.
    private const int EventChapter = 2;

    /// <summary>
    /// A table for the exact stage wins; otherwise the entry with stage 0 serves the whole event or
    /// mode. Null means that neither exists.
    /// </summary>
    public DropTable? TableOf(EventType mode, int eventId, int stage)
        => tables.Drops.GetValueOrDefault((mode, eventId, stage)) ?? tables.Drops.GetValueOrDefault((mode, eventId, 0));

    public (int Least, int Most) CoinsOf(DropTable? table, Account account, Party party)
    {
        if (table is null)
            return (0, 0);

        // The map event has neither points nor items of its own, so its bonus units raise the coins.
        var rate = table.Mode == EventType.MiniMap ? PartnerRate(account, party, table.IventId) : 1;
        var percent = Passives.Of(account, party, tables).Coins;
        // The fraction is dropped twice: 55 coins with 10 percent become 60, and a rate of 1.5
        // then makes 90.
        return ((int)(Passives.Raise(table.MinCoin, percent) * rate), (int)(Passives.Raise(table.MaxCoin, percent) * rate));
    }

    public StageLoot Draw(Account account, EventType mode, int eventId, int stage, Random random)
    {
        var party = account.Play.Party;
        var passives = Passives.Of(account, party, tables);
        var table = TableOf(mode, eventId, stage);
        var (least, most) = CoinsOf(table, account, party);
        var chapter = mode == EventType.None ? StageRules.ChapterOf(stage) : EventChapter;

        // The upper bound of Next is exclusive, hence the + 1; without a table the range is 0 to 0
        // and gives 0 coins. A main stage of chapter 3 gives 24 rank and 35 unit experience before
        // passives.
        return new StageLoot(
            random.Next(least, most + 1),
            Passives.Raise(20 + (2 * (chapter - 1)), passives.RankExp),
            Passives.Raise(20 + (5 * chapter), passives.UnitExp),
            table is null ? [] : [.. DrawDrops(table, passives.SecondDrop, random).Select(drop => WithBonus(drop, account, eventId))]);
    }

    // A bonus unit as partner finds more of the event's own items.
    private Reward WithBonus(Reward drop, Account account, int eventId)
        => drop.ItemType == PresentType.Event
            ? drop with { ItemNum = (int)MathF.Ceiling(drop.ItemNum * PartnerRate(account, account.Play.Party, eventId)) }
            : drop;

    /// <summary>
    /// An event id without a row in the calendar gives 1, which leaves amounts unchanged.
    /// </summary>
    private float PartnerRate(Account account, Party party, int eventId)
        => tables.Events.FirstOrDefault(row => row.Id == eventId) is { } row ? EventCalendar.PartnerRate(row, account, party) : 1;

    private static IEnumerable<Reward> DrawDrops(DropTable table, int luck, Random random)
    {
        foreach (var row in table.Sure)
        {
            // Next(100) gives 0 to 99, so a chance of 100 always hits and 0 never does. The rows
            // roll independently of each other.
            if (random.Next(100) < row.Chance)
                yield return row.Reward;
        }

        // The weighted draw needs at least one row, as First throws when nothing matches.
        if (table.List.Length == 0)
            yield break;

        yield return DropRow.Draw(table.List, random);

        // With Second at 40 and 10 percent luck the chance is 44. The second draw uses the full
        // list again, so it can repeat the first drop.
        if (random.Next(100) < Passives.Raise(table.Second, luck))
            yield return DropRow.Draw(table.List, random);
    }
}
