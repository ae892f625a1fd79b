using System.Globalization;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Rules;
using Vivevu.Rules.Wire;

namespace Vivevu.Home;

/// <summary>One set of login gifts: a row of days, of which one is today.</summary>
/// <param name="_targetDay">Today's place among the gifts.</param>
/// <param name="_startTime">Unix seconds; 0 for sets without a period.</param>
/// <param name="_endTime">Unix seconds.</param>
public sealed record LoginbounusData(
    LoginbounusData.Type _type, string _name, int _targetDay, long _startTime, long _endTime,
    IReadOnlyList<LoginbounusData.ItemData> _itemData)
{
    public enum Type
    {
        CameBack,
        Event,
        Daily,
        Total,
    }

    /// <summary>What the server says about the set; the popup doesn't show it.</summary>
    public string _info { get; private init; } = "";

    /// <summary>Tomorrow's gift, if there is one: days in a row begin anew after the last, an event may end today.</summary>
    public ItemData? Next => this switch
    {
        { IsLastDay: true } => null,
        _ when _targetDay + 1 < _itemData.Count => _itemData[_targetDay + 1],
        { _type: Type.Daily } => _itemData[0],
        _ => null,
    };

    private bool IsLastDay => _endTime > 0 && UnixDatetime.ToDateTime(_endTime).Date <= UnixDatetime.ToDateTime(UnixDatetime.Now).Date;

    /// <summary>All sets of a reply, in the order in which they are shown.</summary>
    public static IEnumerable<LoginbounusData> Read(IEnumerable<object?> rows)
        => rows.OfType<Dictionary<string, object?>>().SelectMany(SetsOf).OfType<LoginbounusData>();

    private static LoginbounusData?[] SetsOf(Dictionary<string, object?> row) =>
    [
        Read(row, Type.Total, HomeKey.TotalBonus, HomeKey.TotalBonus),
        Read(row, Type.CameBack, HomeKey.ComebackBonus),
        Read(row, Type.Event, HomeKey.EventBonus),
        Read(row, Type.Daily, HomeKey.StreakBonus),
    ];

    private static LoginbounusData? Read(Dictionary<string, object?> row, Type type, string key, string? list = null)
    {
        if (!row.ContainsKey(key) || row.GetValueOrDefault(key + "_flg") is not (int flag and > 0))
            return null;

        if (row.GetValueOrDefault(list ?? key + "_tbl") is not List<object?> { Count: > 0 } gifts)
            return null;

        var today = type switch
        {
            Type.Total => 0,

            // For days in a row the server names the day that comes next.
            Type.Daily => flag - 2,
            _ => flag - 1,
        };

        var (start, end) = type == Type.Event ? PeriodOf(row, key) : default;
        int? day = type == Type.Total ? row.Int(HomeKey.TotalLogins) : null;
        ItemData[] items = [.. ReplyValues.ToRecords(gifts, key).Select(gift => ReadItem(gift, day))];

        return new LoginbounusData(type, row.Text(key + "_title"), Math.Clamp(today, 0, items.Length - 1), start, end, items)
        {
            _info = row.GetValueOrDefault(key + "_info")?.ToString() ?? "",
        };
    }

    private static ItemData ReadItem(Dictionary<string, object?> gift, int? day)
        => new((PresentType)gift.Int(ItemKey.PresentType), gift.Int(ItemKey.TableId), gift.Int(ItemKey.Num), day ?? gift.Int(HomeKey.Day));

    private static (long Start, long End) PeriodOf(Dictionary<string, object?> row, string key)
        => TimeOf(row, key + "_start") is { } start && TimeOf(row, key + "_end") is { } end ? (start, end) : default;

    private static long? TimeOf(Dictionary<string, object?> row, string key)
        => DateTime.TryParse(row.GetValueOrDefault(key) as string, CultureInfo.InvariantCulture, out var time)
            ? UnixDatetime.ToUnixTime(time)
            : null;

    public sealed record ItemData(PresentType _type, int _id, int _num, int _day);
}
