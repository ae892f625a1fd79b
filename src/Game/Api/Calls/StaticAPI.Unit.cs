/*
 * Fetches the player's units and changes their party places and marks on the server. The list
 * calls go through Strict and TakeUnits into UnitResources, while the changes go through Coded,
 * whose code decides the result. SetFlag serves both marks and changes nothing locally, so its
 * callers must act on the result themselves.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>The player's units: lists, the party and the marks.</summary>
public static partial class StaticAPI
{
    /// <summary>
    /// Passes isClear: true because the reply is the whole list; the call for a single unit passes
    /// false, so that the others aren't cleared.
    /// </summary>
    public static IEnumerator IEGetUnitList(Node tgt, Action? endAction = null)
        => Strict(tgt, Urls.api_unit_get_list, [], reply => TakeUnits(reply, isClear: true), Quiet(endAction));

    public static IEnumerator IEGetUnit(Node tgt, long unique_id, Action? endAction = null)
        => Strict(tgt, Urls.api_unit_get, new Values { { UnitKey.UniqueId, unique_id } },
            reply => TakeUnits(reply, isClear: false), Quiet(endAction));

    /// <summary>The kind of unit that another player shows; 1 when they show none.</summary>
    public static IEnumerator IEGetFriendUnit(Node tgt, long friend_id, long unique_id, Action<int>? endAction)
        => Strict(tgt, Urls.api_unit_get, new Values(withUser: false) { { PlayerKey.UserId, friend_id }, { UnitKey.UniqueId, unique_id } },
            reply => ShownUnit(DataOf(reply).ListOrEmpty(ReplyKey.List)), endAction);

    /// <summary>
    /// Makes a unit the partner (0) or a sub (1, 2); no unit empties a sub's place. The store follows only when the server agreed.
    /// </summary>
    public static IEnumerator IESetLikeUnit(Node tgt, UnitBubbleData? unit, int subId, Action<bool>? endAction = null)
        => Coded(tgt, Urls.api_unit_set_like,
            new Values { { UnitKey.Target, subId }, { UnitKey.UnitId, unit?.getUnitBubbleID() ?? 0 } }, (code, _) =>
        {
            // Only the partner, place 0, goes into the favourite file, and only on code 0, so the
            // file doesn't run ahead of the server.
            if (code == 0 && unit is not null && subId == 0)
            {
                var file = SystemFileFavoriteUnit.instance;
                file.SetData(SystemFileFavoriteUnit.Keys.Favorite_Chara_Id, unit.getUnitCharacterID());
                file.Save();
            }

            // Runs for an emptied place too: subId 1 without a unit sends id 0 and then stores 0
            // for place 1.
            if (code == 0)
                UnitResources.instance?.SetParty(subId, unit?.getUnitBubbleID() ?? 0);

            // NothingToChange also counts as success, though the stores above are written only on
            // code 0.
            return (PartyCode)code is PartyCode.Done or PartyCode.NothingToChange;
        }, endAction);

    public static IEnumerator IEClearUnitNew(Node tgt, UnitBubbleData unit, Action<bool>? endAction = null)
        => SetFlag(tgt, unit, mode: 0, flag: 0, endAction);

    public static IEnumerator IESetUnitProtect(Node tgt, UnitBubbleData unit, bool value, Action<bool>? endAction = null)
        => SetFlag(tgt, unit, mode: 1, flag: value ? 1 : 0, endAction);

    /// <summary>
    /// Mode picks the mark, 0 for new and 1 for protection; flag is its value.
    /// </summary>
    private static IEnumerator SetFlag(Node tgt, UnitBubbleData unit, int mode, int flag, Action<bool>? endAction)
    {
        var values = new Values
        {
            { UnitKey.UnitId, unit.getUnitBubbleID() },
            { UnitKey.Mode, mode },
            { UnitKey.Flag, flag },
        };

        return Coded(tgt, Urls.api_unit_set_new, values, (code, _) =>
        {
            // Any refusal shows the common error, and the caller still gets false.
            if (code != 0)
                Dialogs.CommonError();

            return code == 0;
        }, endAction);
    }

    /// <summary>
    /// Looks at the first entry only; an empty list, an entry that is no dictionary or one without
    /// a unit id gives 1.
    /// </summary>
    private static int ShownUnit(List<object?> units)
        => units is [Dictionary<string, object?> first, ..] && first.ContainsKey(UnitKey.UnitId) ? first.Int(UnitKey.UnitId) : 1;

    /// <summary>
    /// Returns true even if there is no store to fill, so the call can end.
    /// </summary>
    private static bool TakeUnits(Dictionary<string, object?> reply, bool isClear)
    {
        UnitResources.instance?.SetUserUnitDataList(DataOf(reply).List(ReplyKey.List), isClear);
        return true;
    }
}
