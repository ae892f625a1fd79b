/*
 * Gives the wire names for friends, friend requests and invite codes as constants. Only some texts
 * begin with "friend_": Type, Unit, LastLogin and Code do not, so a text can't be built from the
 * C# name by a rule.
 */
namespace Vivevu.Rules.Wire;

/// <summary>Friends, requests and invite codes.</summary>
public static class FriendKey
{
    public const string Searched = "search_id";
    public const string Type = "type";
    public const string Id = "friend_id";
    public const string Name = "friend_name";
    public const string Rank = "friend_rank";
    public const string Stage = "friend_stage_id";
    public const string Message = "friend_message";
    public const string Unit = "unit_id";
    public const string LastLogin = "last_login";
    public const string Status = "friend_status";
    public const string Code = "key_code";
}
