using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Gacha;
using Vivevu.Ui;

namespace Vivevu.Home;

/// <summary>The banners of gachas and events, which go by over the partner's head.</summary>
public sealed class HomeBanners : Node
{
    // The first banner stays until the scene has fully opened.
    private const float LongerAtFirst = 2;

    private readonly InfoBoardScroller scroll;
    private readonly PageControll dots;

    public HomeBanners()
    {
        Size = new(750, 158);
        Children =
        [
            scroll = new InfoBoardScroller(step: 750) { Size = Size, autoTime = 3 },
            dots = new PageControll("dot", "dot_on") { Position = new(0, -97), space = new(4, 0) },
        ];
        scroll.Turned = page => dots.page = page;
        IsActive = false;
    }

    /// <summary>Shows the banners. Before the main tutorial is over there are none.</summary>
    public void Show(IEnumerable<HomeBanner> banners)
    {
        HomeBanner[] open = [.. banners];
        IsActive = open.Length > 0 && Tutorial.GetFlag(Tutorial.MainID.End);
        dots.pageCount = open.Length;
        dots.IsActive = open.Length > 1;

        BannerButton[] cells = [.. open.Select(banner => new BannerButton(banner.Picture, () => OnSelectBanner(banner)))];
        scroll.Show(cells);
        Array.ForEach(cells, cell => cell.Load(this));
        scroll.timer = -LongerAtFirst;
    }

    private void OnSelectBanner(HomeBanner banner)
    {
        if (scroll.IsMoving)
            return;

        UiSound.Play(UiSound.Button);
        StaticFunctions.LockBGM();

        if (banner.EventType > 0)
            StaticFunctions.SetEventType(banner.EventType);
        else
            (GachaMenuTop.banner_select_id, GachaMenuTop.banner_select_category) = (banner.GachaId, banner.CategoryId);

        SequenceManager.instance?.NextSceneAndAbLoad(banner.Scene);
    }
}
