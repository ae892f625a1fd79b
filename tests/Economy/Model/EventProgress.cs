/*
 * Plays one round of an event for the model player and collects what it earns. Play looks up the
 * event's row, puts the unit with the best bonus in the party and then branches by type: the map
 * takes its next stage, the exchange a random stage of the current difficulty followed by a trade,
 * and the clear loop a generated board followed by its point rewards. Progress is read from the
 * account's event record; only the difficulty is kept here.
 */
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Events;
using Vivevu.Server.Tables;

namespace Vivevu.Tests.Economy;

/// <summary>Plays the three events with the best bonus unit at hand, and takes their rewards.</summary>
public sealed class EventProgress(ModelClient client, Playing playing, Growing growing)
{
    private const int TopRarity = 5;

    // With so many units the gacha seldom brings a new one, and the dearest offers are worth saving for.
    private const int ManyUnits = 52;

    private static readonly float[] levels = [EventRules.NormalLevel, EventRules.HardLevel, EventRules.HardestLevel];

    /// <summary>
    /// An index into levels, not a level itself. It lasts from one play to the next, so the
    /// difficulty follows the player's results.
    /// </summary>
    private int level;

    /// <summary>The laps of the map give a decoration that the player has never had.</summary>
    public bool MissesMapDecoration => client.Tables.EventStages.listReward
        .Where(lap => (PresentType)lap.category == PresentType.ItemGoldfishDeco).Select(lap => lap.item_id)
        .Except(client.Account.Items.List(PresentType.ItemGoldfishDeco).Select(item => item.Id)).Any();

    public void Play(EventType type)
    {
        var row = RowOf(type);
        // MaxBy keeps the first of equals, so the favourite, put in front, wins a tie and is taken
        // along when no unit has a better rate.
        var best = growing.Ranked().Prepend(growing.Favourite).MaxBy(unit => EventRules.UnitRate(row.Units, row.Rates, unit.Kind))!;
        growing.TakeAlong(best);

        // The next map stage is one past the number recorded: with 4 recorded, stage 5 is played.
        if (type == EventType.MiniMap)
            PlayStage(row, RecordOf(type).Stages.Count + 1, EventRules.NormalLevel);
        else if (type == EventType.DropExchange)
            PlayExchange(row);
        else
            PlayLoop(row);
    }

    public EventRecord RecordOf(EventType type) => EventCalendar.Look(RowOf(type), client.Account, client.Time);

    private EventRow RowOf(EventType type) => client.Server.Get<EventCalendar>().OfType(type)!;

    private bool PlayStage(EventRow row, int stage, float share)
    {
        var board = client.Tables.Boards.Find(row.Id, stage)!;
        var order = new PazzleOrder(board) { EventType = row.Type, EventLevel = share };
        return playing.Play(stage, order, ItemOffers.Of(board).Select(item => (int)item));
    }

    // A win leads a level up, a loss a level down.
    private void PlayExchange(EventRow row)
    {
        var stage = EventRules.FirstStageOf(levels[level]) + client.Random.Next(EventRules.StagesALevel);
        // The clamp keeps the index inside the array: a win at the top stays at 2, a loss at the
        // bottom stays at 0.
        level = Math.Clamp(level + (PlayStage(row, stage, levels[level]) ? 1 : -1), 0, levels.Length - 1);

        // The player saves up for a missing unit, and then for what was taken least often.
        var record = RecordOf(EventType.DropExchange);

        // Offers taken up to their limit drop out, as do units that SavesFor turns down; of the
        // rest, the one exchanged least often is tried.
        var offer = client.Tables.Exchanges.Where(offer => record.Exchanged.GetValueOrDefault(offer.Id) < offer.ExchangeRest)
            .Where(offer => offer.ItemType != PresentType.Unit || SavesFor(offer.ItemId))
            .MinBy(offer => record.Exchanged.GetValueOrDefault(offer.Id))!;

        client.Try(CallNames.DropItemChange, new() { [EventKey.Row] = offer.Id, [EventKey.Num] = 1 });
    }

    /// <summary>
    /// Only units never met count. With 40 kinds met, one of rarity 5 is passed over; from 52 on it
    /// is saved for too.
    /// </summary>
    private bool SavesFor(int unit) => !client.Account.Units.Met.Contains(unit)
        && (client.Tables.Unit.dataMaster[unit].rare < TopRarity || client.Account.Units.Met.Count >= ManyUnits);

    private void PlayLoop(EventRow row)
    {
        var rows = client.Tables.ClearLoops.listStage.Where(stage => stage.event_id == row.Id).ToList();
        var board = ClearLoopBoard.CreatePazzleArray(ClearLoopBoard.RowFor(rows, RecordOf(EventType.ClearLoop).Count)!, client.Random);
        var order = new PazzleOrder(client.Tables.Boards.Find(row.Id, board.StageId)!)
        {
            EventType = EventType.ClearLoop,
            ClearLoopRest = board.Shots,
            Grid = board.Grid,
        };

        playing.Play(board.StageId, order, row.Items.Where(item => item != 0));

        // Looked up after the play, so that the points sent below include what it brought.
        var record = RecordOf(EventType.ClearLoop);
        client.Do(CallNames.IventStateSet, new()
        {
            [StageKey.EventId] = row.Id,
            [StageKey.Status2] = record.Points + record.NewPoints,
            [StageKey.Status3] = 0,
        });

        var limit = new LoopLimit("The rewards of the clear loop");

        // Claims one reward after another, reading the next one anew on each pass, until a request
        // is refused.
        while (client.Try(CallNames.MarasonIventGet, new() { [StageKey.EventId] = row.Id, [EventKey.Reward] = record.NextReward }))
            limit.Count();
    }
}
