/*
 * Lists visits as rows of text, or shows a notice when there are none. CreateButton fills both
 * from the log it is given, and the rows keep that log's order.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>Who has visited the player's garden, and when.</summary>
[Template("Goldfish_Log")]
public sealed class PopupGoldfishLog : ColumnPopup
{
    private readonly ScrollColumn scroll;
    private readonly EmptyNotice noneVisit;

    public PopupGoldfishLog()
        : base("来た人")
    {
        scroll = Body.Add(new ScrollColumn(BodyWidth, maxHeight: 680));
        noneVisit = Body.Add(new EmptyNotice("まだ だれも 来ていません。") { Size = new(BodyWidth, 340) });
        Buttons.AddBack("閉じる", Close);
    }

    public void CreateButton(IReadOnlyList<KingyoLogData.LogData> log)
    {
        // Just one of the two parts is active afterwards, since both depend on the same count.
        scroll.Show(log.Select(RowOf));
        (scroll.IsActive, noneVisit.IsActive) = (log.Count > 0, log.Count == 0);
    }

    private static Sprite RowOf(KingyoLogData.LogData visit)
    {
        var (name, date) = visit;
        // Numbers aren't padded and the year is left out: 5 March, 9:05 reads "3/5 9時 5分に".
        var text = $"{date.Month}/{date.Day} {date.Hour}時 {date.Minute}分に\n{name}さんが訪問しました";

        return new Sprite("slot")
        {
            Size = new(BodyWidth, 96),
            Children = [new Label(text, TextStyles.Note) { Size = new(BodyWidth - 48, 76), Align = Corner.Left, HasMarks = false }],
        };
    }
}
