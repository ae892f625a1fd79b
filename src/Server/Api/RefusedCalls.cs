using Vivevu.Rules.Wire;

namespace Vivevu.Server.Api;

/// <summary>
/// Calls by which a game would write its own state. The server knows their names and takes none:
/// stamina, results, units, items and friendships change only through the calls that check them.
/// </summary>
public static class RefusedCalls
{
    public static IReadOnlySet<string> Names { get; } = new HashSet<string>
    {
        CallNames.UserDataUpdate,
        CallNames.UserStageSingleUpdate,
        CallNames.UserUnitSingleUpdate,
        CallNames.UserSkinInsert,
        CallNames.UserItemUse,
        CallNames.QuizUpdate,
        CallNames.FriendUpdate,
        CallNames.FriendAbout,
        CallNames.FriendDeny,
        CallNames.FriendApply,
        CallNames.FriendRelease,
    };
}
