using Vivevu.Rules.Puzzle;
using Vivevu.Server.Api;
using Vivevu.Server.Events;
using Vivevu.Server.Player;
using Vivevu.Server.StageSelect;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Puzzle;

/// <summary>Tells which stages a player can have played: those that exist and that the map has opened.</summary>
public sealed class OpenStages(GameTables tables, EventCalendar calendar)
{
    /// <summary>A stage of the running play's mode; null if there is none, or the player hasn't reached it.</summary>
    public PazzleStageData? Find(Account account, int stage, ServerTime time)
    {
        if (account.Play.Mode == EventType.None)
            return IsReached(account.Stages, stage) ? tables.Boards.Find(0, stage) : null;

        if (calendar.OfType(account.Play.Mode) is not { } row)
            return null;

        return row.Type != EventType.MiniMap || IsReached(account, row, stage, time) ? tables.Boards.Find(row.Id, stage) : null;
    }

    public bool IsReached(StageBook book, int stage)
    {
        if (stage == 1 || book.Cleared.ContainsKey(stage))
            return true;

        return book.Cleared.ContainsKey(stage - 1)
            && (tables.Stage.GateBefore(stage) is not { } gate || book.OpenBarriers.Contains(gate.id_data));
    }

    // The map counts as it was at the start: an event that begins anew in mid-play mustn't cost the result.
    private static bool IsReached(Account account, EventRow row, int stage, ServerTime time)
        => stage == 1 || EventCalendar.Look(row, account, time.At(account.Play.StartedAt)).Stages.ContainsKey(stage - 1);
}
