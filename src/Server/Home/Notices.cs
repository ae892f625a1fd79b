/*
 * Serves the notices of the table as an unread count, a page address, a list and a single text.
 * The table holds no dates, only a number of days, which StartOf subtracts from the creation of
 * the account; fewer days therefore mean a newer notice. Detail marks a notice as read on the
 * account, and CountUnread leaves it out from then on.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Pages;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Home;

/// <summary>The notices. Their dates count from the creation of the player's account.</summary>
public sealed class Notices(GameTables tables, WebPages pages)
{
    /// <summary>The game marks notices as new for so long.</summary>
    private const long NewFor = 3 * 86400;

    /// <summary>
    /// Counted from the creation of the account, not from the start of the notice.
    /// </summary>
    private const long Lifetime = 10 * 365 * 86400L;

    /// <summary>
    /// Age counts from the computed start, so a notice with 1 day is new until two days after the
    /// account was created. The limit itself still counts as new.
    /// </summary>
    public int CountUnread(Account account, long now)
        => tables.Notices.Count(
            notice => now - StartOf(notice, account.CreatedAt) <= NewFor && !account.ReadNotices.Contains(notice.InfoId));

    /// <summary>The newest notice, in the form from which the game takes the address of its notice page.</summary>
    public JsonArray Page(string root, long createdAt)
    {
        // The fewest days give the latest start. The table must hold at least one notice, as MinBy
        // gives null for an empty one.
        var newest = tables.Notices.MinBy(notice => notice.Days)!;

        return
        [
            new JsonObject
            {
                [MyPageKey.NoticeUrl] = $"{root}{newest.Page}",
                [MyPageKey.NoticeStart] = StartOf(newest, createdAt),
                [MyPageKey.NoticeEnd] = createdAt + Lifetime,
            },
        ];
    }

    public JsonObject List(Account account, ServerTime time, string root) => new()
    {
        [HomeKey.Entry] = new JsonArray(
            [.. tables.Notices.OrderBy(notice => notice.Days).Select(notice => Write(notice, account, time, root))]),
    };

    /// <summary>
    /// Gives null for an unknown id, before anything is marked as read.
    /// </summary>
    public JsonObject? Detail(int id, Account account, ServerTime time, string root)
    {
        if (tables.Notices.FirstOrDefault(notice => notice.InfoId == id) is not { } notice)
            return null;

        account.ReadNotices.Add(id);
        var detail = Write(notice, account, time, root);
        detail[HomeKey.InfoBody] = pages.Read(notice.Page);
        return detail;
    }

    private static JsonObject Write(NoticeRow notice, Account account, ServerTime time, string root) => new()
    {
        [HomeKey.InfoId] = notice.InfoId,
        [HomeKey.InfoCategory] = notice.InfoCategoryId,
        [HomeKey.InfoImage] = notice.InfoImageUrl.Length == 0 ? "" : $"{root}assets/pages/{notice.InfoImageUrl}.png",
        [HomeKey.InfoTitle] = notice.InfoTitle,
        [HomeKey.StartAt] = time.TextOf(StartOf(notice, account.CreatedAt)),
    };

    private static long StartOf(NoticeRow notice, long createdAt) => createdAt - ServerTime.Days(notice.Days);
}
