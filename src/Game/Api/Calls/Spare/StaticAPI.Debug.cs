using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>Calls for trying the server and the error popups by hand. No screen starts them.</summary>
public static partial class StaticAPI
{
    private const long TestPlayer = 100_201;

    /// <summary>Provokes the system error: it reads the player's record as a number.</summary>
    public static IEnumerator IEDebugCallException(Node tgt, Action? endAction = null)
        => Strict(tgt, Urls.api_user_get, [], reply => reply.Int(ReplyKey.Data), _ => endAction?.Invoke());

    /// <summary>
    /// Starts a play without a stage, and hands over its key and its drop key instead of storing them; none after a refusal.
    /// </summary>
    public static IEnumerator IEPazzleStart_Debug(Node tgt, Action<string?, string?>? endAction)
        => Coded<(string? Play, string? Drop)>(tgt, Urls.api_pazzle_start, new Values { { StageKey.DropId, 0 }, { StageKey.Mode, 0 } },
            (code, reply) => code == 0 ? (DataOf(reply).Text(StageKey.PlayKey), DataOf(reply).Text(StageKey.DropKey)) : (null, null),
            keys => endAction?.Invoke(keys.Play, keys.Drop));

    /// <summary>Reports a turn in which nothing has happened.</summary>
    public static IEnumerator IEPazzleLog_Debug(Node tgt, string key_game)
        => LogTurn(tgt, [Unused, Unused, Unused, Unused], skill: Unused, score: 0, bubbles: 0, key_game);

    /// <summary>Sends nothing and never calls back: a result comes only from a stage that was played.</summary>
    public static IEnumerator IEPazzleClear_Debug(Node tgt, string key_game, string key_drop, int stageId, Action? endAction = null)
        => Nothing();

    /// <inheritdoc cref="IEPazzleClear_Debug"/>
    public static IEnumerator IEUpdateStageData_Debug(Node tgt, int stageId, int clear_level, int high_score, string key_game) => Nothing();

    /// <summary>Asks the player to be a friend in the name of a test player. Our server lets nobody speak for another.</summary>
    public static IEnumerator IEFriendUpdateDebug(Node tgt, Action<Dictionary<string, object?>?>? endAction = null)
    {
        var values = new Values(withUser: false)
        {
            { PlayerKey.UserId, TestPlayer },
            { FriendKey.Id, UserData.user_id },
            { FriendKey.Type, (long)FriendChange.Apply },
        };

        return ChangeFriend(tgt, values, code =>
        {
            if (code is null or FriendChangeCode.Done)
                FriendData.api_return_code = code;
        }, endAction);
    }
}
