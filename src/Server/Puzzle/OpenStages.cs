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
    /// <summary>A stage of the running play's mode; null if there is none, or the player hadn't reached it at the start.</summary>
    /// <remarks>The map counts as it was then: an event that begins anew in mid-play mustn't cost the result.</remarks>
    public PazzleStageData? Find(Account account, int stage, ServerTime time)
        => Find(account, account.Play.Mode, stage, time.At(account.Play.StartedAt));

    /// <summary>The same for a play that begins at that time.</summary>
    public PazzleStageData? Find(Account account, EventType mode, int stage, ServerTime start)
    {
        if (mode == EventType.None)
            return IsReached(account.Stages, stage) ? tables.Boards.Find(0, stage) : null;

        if (calendar.OfType(mode) is not { } row)
            return null;

        return row.Type != EventType.MiniMap || IsReached(account, row, stage, start) ? tables.Boards.Find(row.Id, stage) : null;
    }

    public bool IsReached(StageBook book, int stage)
    {
        if (stage == 1 || book.Cleared.ContainsKey(stage))
            return true;

        return book.Cleared.ContainsKey(stage - 1)
            && (tables.Stage.GateBefore(stage) is not { } gate || book.OpenBarriers.Contains(gate.id_data));
    }

    private static bool IsReached(Account account, EventRow row, int stage, ServerTime start)
        => stage == 1 || EventCalendar.Look(row, account, start).Stages.ContainsKey(stage - 1);
}
