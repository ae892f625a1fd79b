/*
 * Reports the present box as it stands after old entries are trimmed. Answer first lets the box
 * drop its surplus of received and expired presents, then writes the remaining ones that are
 * received or still claimable. Write turns each into one row and asks Rewards whether the player
 * has room for it.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Home;

/// <summary>Lists the unclaimed presents, and those received lately.</summary>
public sealed class PresentListCall(GameTables tables) : ICall
{
    public string Name => CallNames.PresentList;

    // It takes nothing but old presents out of the box, and its reply is long.
    public bool IsSafeToRepeat => true;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        account.Presents.RemoveOld(request.Now);

        // Expired presents that RemoveOld kept are still stored, but they are filtered out here. A
        // received one stays listed even when its deadline has passed.
        return Reply.Done(new JsonObject
        {
            [ReplyKey.List] = new JsonArray([.. account.Presents.List
                .Where(present => present.TakenAt != 0 || !present.IsOver(request.Now))
                .Select(present => Write(present, account))]),
        });
    }

    /// <summary>
    /// A present counts as full only while it is unclaimed and not even one unit of it fits; one
    /// that fits in part isn't marked.
    /// </summary>
    private JsonObject Write(Present present, Account account) => new()
    {
        [HomeKey.PresentId] = present.Id,
        [HomeKey.Place] = (int)present.Place,
        [HomeKey.PushDate] = present.SentAt,
        [HomeKey.Deadline] = present.Deadline,
        [HomeKey.GetDate] = present.TakenAt,
        [HomeKey.IsFull] = present.TakenAt == 0 && Rewards.RoomFor(account, present.Reward) == 0,
        [HomeKey.Title] = present.Title,
        [HomeKey.Info] = present.Info,
        [HomeKey.Items] = new JsonArray(new JsonObject
        {
            [ItemKey.PresentType] = (int)present.Reward.ItemType,
            [ItemKey.TableId] = present.Reward.ItemId,
            [ItemKey.Num] = present.Reward.ItemNum,
            [ItemKey.Name] = tables.NameOf(present.Reward.ItemType, present.Reward.ItemId),
        }),
    };
}
