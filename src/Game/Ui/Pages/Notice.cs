using System.Globalization;
using System.Net;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Rules.Wire;

namespace Vivevu.Ui.Pages;

/// <summary>A notice from the game's operator, as its row in the list and the head of its page show it.</summary>
/// <param name="Icon">The picture of its category.</param>
/// <param name="Banner">The address of its picture, or nothing.</param>
public sealed record Notice(int Id, string Title, DateTime Start, string Icon, string Banner)
{
    private static readonly TimeSpan newFor = TimeSpan.FromDays(3);

    public string Date => Start.ToString("yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture);

    public bool IsNew => UnixDatetime.Now - UnixDatetime.ToUnixTime(Start) <= newFor.TotalSeconds;

    /// <summary>All notices of a list, the newest first.</summary>
    public static Notice[] ReadAll(IEnumerable<object?> rows) =>
    [
        .. rows.OfType<Dictionary<string, object?>>()
            .Select(row => Read(row, row.Int(HomeKey.InfoId)))
            .OrderByDescending(notice => notice.Start),
    ];

    /// <summary>One notice with its page, which begins with the banner so that it scrolls away with the text.</summary>
    public static (Notice Notice, string Html) ReadDetail(Dictionary<string, object?> row, int id)
    {
        var notice = Read(row, id);
        return (notice,
            (notice.Banner.Length > 0 ? $"<img src=\"{WebUtility.HtmlEncode(notice.Banner)}\">" : "") + row.Text(HomeKey.InfoBody));
    }

    private static Notice Read(Dictionary<string, object?> row, int id) => new(
        id,
        row.Text(HomeKey.InfoTitle),
        DateTime.Parse(row.Text(HomeKey.StartAt), CultureInfo.InvariantCulture),
        $"category_{row.Int(HomeKey.InfoCategory):00}",
        row.Text(HomeKey.InfoImage));
}
