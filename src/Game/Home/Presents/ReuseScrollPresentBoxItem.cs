/*
 * Shows a present as a list row with an icon, its texts and either a button to receive it or a
 * plate that tells why there is no room. The constructor builds the nodes once, and UpdateContent
 * fills them for the present it is given. Both taps depend on the data field at that moment: the
 * plate reads it directly, and the button hands over the cell, whose present_id comes from it.
 */
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Home.Presents;

/// <summary>One present with its button.</summary>
public sealed class ReuseScrollPresentBoxItem : BaseCell<ReuseScrollPresentBoxData>
{
    private readonly ListRow row;
    private readonly RewardIcon icon;
    private readonly GameButton btnGet;
    private readonly Button noRoom;
    private readonly Label reason;
    private readonly Label txtDetail;
    private readonly Label txtLimit;
    /// <summary>
    /// Null until the first UpdateContent, so present_id and TellFull can't be used before that.
    /// </summary>
    private ReuseScrollPresentBoxData data = null!;

    public ReuseScrollPresentBoxItem(Action<ReuseScrollPresentBoxItem> received)
    {
        Add(row = new ListRow { FillsParent = true });
        icon = row.Add(new RewardIcon(84) { Anchor = Corner.Left, Position = new(62, 2) });
        txtDetail = row.Add(new Label("", TextStyles.Small)
        {
            Anchor = Corner.Left,
            Pivot = Corner.Left,
            Position = new(120, 0),
            Size = new(400, 98),
            Align = Corner.Left,
            Weight = FontWeight.Bold,
        });
        txtLimit = row.Add(new Label("", TextStyles.Small.In(Palette.Red))
        {
            Anchor = Corner.Left,
            Pivot = Corner.Left,
            Position = new(120, -33),
        });
        // Hands over the cell, not the present. UpdateContent can give the cell another present
        // later, so a receiver that waits for something should take present_id beforehand.
        btnGet = row.AddButton(TextTable.Get("Present_GetBtn"), ButtonTone.Jade, () => received(this));

        // Red can't be read on a greyed button, so a flat plate stands in its place.
        noRoom = row.Add(new PictureButton(TellFull)
        {
            Name = "noRoom",
            Anchor = btnGet.Anchor,
            Pivot = btnGet.Pivot,
            Position = btnGet.Position,
            Size = btnGet.Size,
            Children = [new Sprite("slot") { FillsParent = true }, reason = new Label("", TextStyles.Note.In(Palette.Red))],
        });
    }

    public int present_id => data.present_id;

    public override void UpdateContent(ReuseScrollPresentBoxData item)
    {
        data = item;
        row.IsDone = item.listType == TabId.ListHistory;
        // The first thing alone is pictured; a present without things passes null.
        icon.Show(item.item.FirstOrDefault());

        SettingButton(item);
        // Has to come before the position is set below, which reads txtLimit.Text to learn whether
        // there is a deadline to make room for.
        SettingLimitTxt(item);
        SettingDetailTxt(item);

        // The two lines move up for a third with the deadline.
        txtDetail.Position = txtDetail.Position with { Y = txtLimit.Text == "" ? 2 : 16 };
    }

    private void TellFull() => PopupManager.instance?.OpenSimple(string.Join('\n', PopupPresentBox.TellFull([data])), "プレゼント");

    private void SettingButton(ReuseScrollPresentBoxData item)
    {
        // At most one of the two shows: btnGet for a waiting present with room, noRoom for one
        // without, and neither in the history.
        var isWaiting = item.listType != TabId.ListHistory;
        btnGet.IsActive = isWaiting && !item.is_num_max;
        noRoom.IsActive = isWaiting && item.is_num_max;
        // One unit among the things is enough to choose the text about units, whatever else the
        // present holds.
        reason.Text = TextTable.Get(item.NeedsUnitPlace ? "Present_GetBtn_UnitMax" : "Present_GetBtn_NumMax");
    }

    private void SettingLimitTxt(ReuseScrollPresentBoxData item)
        => txtLimit.Text = item.listType == TabId.ListLimited ? TextTable.Get("Present_Limit_Format", GetDateTxt(item.limit_date)) : "";

    private void SettingDetailTxt(ReuseScrollPresentBoxData item)
    {
        // The tag gives the name the size of body text within a label of small text.
        var name = $"<size={TextStyles.Body.Size}>{item.GetName()}</size>";
        // The history tells the day of receipt, the other tabs the day of arrival.
        var date = item.listType == TabId.ListHistory ? item.get_date : item.push_date;
        txtDetail.Text = TextTable.Get("Present_Detail_Format", name, GetPlaceTxt(item), GetDateTxt(date));
    }

    private static string GetDateTxt(long time) => $"{UnixDatetime.ToDateTime(time):yyyy/MM/dd}";

    private static string GetPlaceTxt(ReuseScrollPresentBoxData item)
        => item.detail_info.Length > 0 ? item.detail_info : TextTable.Get(KeyOf(item.place));

    /// <summary>
    /// The first two places have keys that differ from their names, so they are written out. Those
    /// in the range use the enum's name as the end of the key, so renaming one changes which text
    /// is looked up. Values beyond these fall to the last case.
    /// </summary>
    private static string KeyOf(Place place) => place switch
    {
        Place.Official => "Present_Place_Offcial",
        Place.MissionTree => "Present_Place_Mission",
        >= Place.Tutorial and <= Place.Gokuraku => $"Present_Place_{place}",
        _ => "Present_Place_Other",
    };
}
