using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home.Menus;

/// <summary>What waits for the player, one notice after the other.</summary>
public sealed class NoticeBoard : Sprite
{
    private const float InnerWidth = 620;

    private readonly InfoBoardScroller board;

    public NoticeBoard()
        : base("panel_violet")
    {
        Size = new(660, 84);
        var dots = new PageControll("dot", "dot_on") { Anchor = Corner.Bottom, Position = new(0, 2), space = new(4, 0) };
        board = new InfoBoardScroller(InnerWidth) { Size = new(InnerWidth, 72), Indicator = dots };
        Children = [new ClipFrame { Size = board.Size, Children = [board] }, dots];
    }

    public void Show(HomePageData page) => board.Show([.. Notices(page).DefaultIfEmpty(("icon_home", "きょうも よい 宵まつりを")).Select(PanelOf)]);

    private static IEnumerable<(string Icon, string Text)> Notices(HomePageData page)
    {
        if (page.IsPresentEndingSoon)
            yield return ("icon_clock", "期限の ちかい プレゼントが あります");

        if (page.Presents > 0)
            yield return ("icon_present", $"プレゼントが {page.Presents}件 とどいています");

        if (page.News > 0)
            yield return ("icon_news", $"あたらしい お知らせが {page.News}件 あります");

        if (page.IsMixingDone)
            yield return ("icon_mix", "調合が できあがりました");

        if (page.IsGardenWaiting)
            yield return ("icon_garden", "お庭が お世話を まっています");
    }

    private static Node PanelOf((string Icon, string Text) notice) => new()
    {
        Size = new(InnerWidth, 72),
        Children =
        [
            new Sprite(notice.Icon) { Anchor = Corner.Left, Position = new(44, 2), Size = new(48) },
            new Label(notice.Text, TextStyles.BodyOutlined) { Position = new(26, 3), Size = new(520, 44) },
        ],
    };
}
