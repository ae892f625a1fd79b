using System.Globalization;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Rules.Wire;

namespace Vivevu.Home.News;

/// <summary>A notice on the town's board.</summary>
/// <param name="Banner">The name of its picture, or empty.</param>
/// <param name="StartAt">Since when it hangs there, in Unix seconds.</param>
public sealed record Notice(int Id, int Category, string Title, string Banner, long StartAt, string Body)
{
    private const long NewFor = 3 * UnixDatetime.DayToSec;

    public Notice(Dictionary<string, object?> row)
        : this(
            row.Int(HomeKey.InfoId),
            row.Int(HomeKey.InfoCategory),
            row.Text(HomeKey.InfoTitle),
            Path.GetFileNameWithoutExtension(row.Text(HomeKey.InfoImage)),
            UnixDatetime.ToUnixTime(row.Text(HomeKey.StartAt)),
            row.GetValueOrDefault(HomeKey.InfoBody) as string ?? "")
    {
    }

    public string Date => UnixDatetime.ToDateTime(StartAt).ToString("yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture);

    public bool IsNew(long now) => now - StartAt <= NewFor;
}
