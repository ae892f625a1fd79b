/*
 * Shows the town's notices in one popup that switches between a scrolling list and a page for a
 * single notice. Both views lie in the same place on the paper, and Turn decides which is active;
 * that active state is also the only record of the current mode. Enabling the popup loads the
 * list, tapping a row loads that notice's detail, and the back button either returns to the list
 * or closes the popup.
 */
using Vivevu.Api;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;
using Vivevu.Ui.Pages;

namespace Vivevu.Home.News;

/// <summary>The town's board: all notices, the newest first, and each of them to read.</summary>
[Template("Menu_Info")]
public sealed class PopupInfoList : PaperPopup
{
    private const float Height = 1100;

    /// <summary>
    /// Height left for either view once the title and the bottom button have their share: 1100 - 74
    /// - 172 = 854.
    /// </summary>
    private static readonly Vector2 room = new(PopupInfoListPanel.Width + 20, Height - 74 - 172);

    private readonly ScrollView list;
    private readonly Column rows;
    private readonly PageView detail;
    private readonly GameButton back;

    public PopupInfoList()
        : base("お知らせ", Height, 706)
    {
        Paper.Position = new(0, -24);
        rows = new Column { Size = new(room.X, 0), FitsHeight = true, Spacing = 12, Padding = new(10, 10, 16, 30) };
        list = Paper.Add(new ScrollView { Anchor = Corner.Top, Pivot = Corner.Top, Position = new(0, -62), Size = room, Content = rows });
        detail = Paper.Add(new PageView(new(PopupInfoListPanel.Width, room.Y))
        {
            Anchor = Corner.Top,
            Pivot = Corner.Top,
            Position = new(0, -62),
            LinkTapped = address => PopupManager.instance?.Open<PopupWebview>("Common_Webview")?.SetWebURL(address.AbsoluteUri),
        });
        back = Paper.Add(new GameButton("とじる", ButtonTone.Cream, GoBack) { Anchor = Corner.Bottom, Position = new(0, 96), Size = new(264, 92) });
    }

    private bool IsDetail => detail.IsActive;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        OpenList();
    }

    private void GoBack()
    {
        if (IsDetail)
            OpenList();
        else
            Close();
    }

    /// <summary>
    /// The list is requested anew each time, also on the way back from a notice.
    /// </summary>
    private void OpenList()
    {
        Turn(isDetail: false);
        Run(StaticAPI.IEGetInfoList(this, Fill));
    }

    private void Turn(bool isDetail)
    {
        list.IsActive = !isDetail;
        detail.IsActive = isDetail;
        back.Text = isDetail ? "もどる" : "とじる";
        Paper.TitleBar.Title = "お知らせ";
    }

    private void Fill(List<object?> notices)
    {
        // Works on a copy of the children, since destroying a row while walking the live
        // collection could change it underneath the loop. Rows are hidden first so that old ones
        // don't show beside the new.
        foreach (var old in rows.Children.ToArray())
        {
            old.IsActive = false;
            old.Destroy();
        }

        foreach (var notice in notices.OfType<Dictionary<string, object?>>().Select(row => new Notice(row)).OrderByDescending(notice => notice.StartAt))
            rows.Add(new PopupInfoListPanel(notice, () => OnButtonInfo(notice)));

        rows.Arrange();
    }

    private void OnButtonInfo(Notice notice)
    {
        // Emptied before it is shown, so the previous notice isn't seen while the reply is under
        // way.
        detail.Clear();
        Turn(isDetail: true);
        Run(StaticAPI.IEGetInfoDetail(this, notice.Id, reply => Show(new Notice(reply))));
    }

    /// <summary>The notice's text, with its day and picture above it.</summary>
    private void Show(Notice notice)
    {
        // The reply may come after the player has gone back; going on would put this notice's
        // title above the list.
        if (!IsDetail)
            return;

        var address = new Uri(Urls.web_info ?? "about:blank");
        detail.Show(PageReader.Read(notice.Body, address, new PageSource(address).MayReach));
        Paper.TitleBar.Title = notice.Title;

        var column = (Column)detail.Content;
        // The page builds its content from the body alone, so day and picture are put in front
        // afterwards: day at 0, picture at 1. Arrange at the end then places everything anew.
        column.Children.Insert(0, new Label(notice.Date, 19) { Tint = new(160, 117, 90), Weight = FontWeight.Bold });

        if (notice.Banner.Length > 0)
        {
            var banner = new Sprite { Size = new(PopupInfoListPanel.Width, PopupInfoListPanel.Width / 3), Fit = Fit.Inside };
            column.Children.Insert(1, banner);
            AssetBundleManager.instance?.GetAssetBundle(this, LatePicture.For(banner), AB_Category.Main, notice.Banner);
        }

        column.Arrange();
    }
}
