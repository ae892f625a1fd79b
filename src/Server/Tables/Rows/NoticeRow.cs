/*
 * Holds one notice as read from the server's notices table.
 */
namespace Vivevu.Server.Tables;

public sealed record NoticeRow(int InfoId, int InfoCategoryId, string InfoImageUrl, string InfoTitle, int Days, string Page);
