/*
 * Turns the records of a server reply into presents and answers what the lists and cells ask about
 * them. ReadAll makes one present per record, and the constructor makes an Item for each thing
 * inside. A present and a single thing share IPresentIcon, yet each supports a part of it: a
 * present has no single type, id or number, a thing has no list of things, and asking for these
 * throws.
 */
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Home.Presents;

/// <summary>One present, as the server told of it. Times are Unix seconds; 0 is never.</summary>
/// <param name="is_num_max">The player has no room for it.</param>
/// <param name="detail_title">Takes the place of the things' names.</param>
/// <param name="detail_info">Takes the place of where it came from.</param>
public sealed record ReuseScrollPresentBoxData(
    int present_id, Place place, long push_date, long limit_date, long get_date, IReadOnlyList<ReuseScrollPresentBoxData.Item> item,
    bool is_num_max, string detail_title, string detail_info) : IPresentIcon
{
    private const string NotForThis = "この関数は使えません";

    public ReuseScrollPresentBoxData(Dictionary<string, object?> row)
        : this(
            row.Int(HomeKey.PresentId),
            (Place)row.Int(HomeKey.Place),
            row.Long(HomeKey.PushDate),
            row.Long(HomeKey.Deadline),
            row.Long(HomeKey.GetDate),
            [.. row.Records(HomeKey.Items).Select(item => new Item(item))],
            row.Bool(HomeKey.IsFull),
            row.Text(HomeKey.Title),
            row.Text(HomeKey.Info))
    {
    }

    /// <summary>
    /// The dates alone decide the tab, and the order of the tests matters: a present with a
    /// deadline that has been received has both dates set and must count as history. With get_date
    /// 0 and limit_date 500 it is limited; with both 0 it is eternal.
    /// </summary>
    public TabId listType => get_date != 0 ? TabId.ListHistory : limit_date != 0 ? TabId.ListLimited : TabId.ListEternal;

    public bool NeedsUnitPlace => item.Any(thing => thing.present_type == PresentType.Unit);

    public static List<ReuseScrollPresentBoxData> ReadAll(Dictionary<string, object?> reply)
        => [.. reply.Records(ReplyKey.List).Select(row => new ReuseScrollPresentBoxData(row))];

    /// <summary>
    /// The second of the deadline still counts: with limit_date 500 the present is there at 500 and
    /// gone at 501. Received presents don't expire, as listType puts them in the history first.
    /// </summary>
    public bool HasExpired(long now) => listType == TabId.ListLimited && now > limit_date;

    public PresentType GetPresentType() => throw new NotSupportedException(NotForThis);

    public int GetTableId() => throw new NotSupportedException(NotForThis);

    public int GetNum() => throw new NotSupportedException(NotForThis);

    public IReadOnlyList<IPresentIcon> GetItems() => item;

    public void SetSprite(Sprite icon, Sprite? rareIcon)
    {
        // The first thing stands for the whole present; without things both sprites stay as they
        // are.
        if (item.Count > 0)
            item[0].SetSprite(icon, rareIcon);
    }

    /// <summary>
    /// A title takes precedence; otherwise the names are joined, so two things read as "A / B".
    /// </summary>
    public string GetName()
        => detail_title.Length > 0 ? detail_title : item.Count == 0 ? "不明" : string.Join(" / ", item.Select(thing => thing.GetName()));

    /// <summary>One kind of thing in a present.</summary>
    public sealed record Item(PresentType present_type, int table_id, int num, string name) : IPresentIcon
    {
        public Item(Dictionary<string, object?> row)
            : this((PresentType)row.Int(ItemKey.PresentType), row.Int(ItemKey.TableId), row.Int(ItemKey.Num), row.Text(ItemKey.Name))
        {
        }

        public PresentType GetPresentType() => present_type;

        public int GetTableId() => table_id;

        public int GetNum() => num;

        public IReadOnlyList<IPresentIcon> GetItems() => throw new NotSupportedException(NotForThis);

        public void SetSprite(Sprite icon, Sprite? rareIcon) => PresentIconUtil.SetSprite(this, icon, rareIcon);

        public string GetName() => PresentIconUtil.GetName(this);
    }
}
