using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Gacha;
using Vivevu.Ui;

namespace Vivevu.Home;

/// <summary>The carousel of gacha and event banners over the partner's head, which turns by itself while nobody touches it.</summary>
public sealed class MenuActionManager : Node
{
    private const float autoScrollTime = 3;
    private const float autoScrollEaseTime = 0.6f;

    private readonly SelectableDramroll scroll;
    private readonly PageControll dots;

    // The first banner stays longer, until the scene has fully opened.
    private float timer = -2;

    /// <param name="bannerOf">The picture of the banner with a number.</param>
    /// <param name="tapped">Gets the tapped banner before the carousel does.</param>
    public MenuActionManager(Func<int, string> bannerOf, Action<GachaUIBanner> tapped)
    {
        Size = new(750, 158);
        dots = new PageControll("dot", "dot_on") { Position = new(0, -97), space = new(4, 0) };
        scroll = new SelectableDramroll(MakeCell)
        {
            Size = Size,
            viewCount = 3,
            border = 176,
            nonCenterColor = Color.White,
            easeType = Ease.OutCubic,
            easeTime = 0.35f,
            TurnShare = 0.08f,
            pageCtrl = dots,
        };
        Children = [scroll, dots];
        Touch.Wheeled = notches => scroll.OnSelect(scroll.GetCenterItem() - Math.Sign(notches));
        IsActive = false;

        GachaUIBanner MakeCell()
        {
            var cell = new GachaUIBanner(bannerOf) { Size = new(574, 158) };
            cell.Touch.Clicked += _ => tapped(cell);
            return cell;
        }
    }

    public bool isMoveScroll => scroll.isMove;

    /// <summary>Begins with the first banner. Before the main tutorial is over there are none.</summary>
    public void InitGachaBanner(int listCount)
    {
        IsActive = listCount > 0 && Tutorial.GetFlag(Tutorial.MainID.End);

        if (!IsActive)
            return;

        dots.IsActive = listCount > 1;
        scroll.arrayMax = listCount;
        scroll.Initialized(0);
    }

    public override void Update(float seconds)
    {
        if (SceneInitializeBase.instance is not { isFinished: true })
            return;

        timer = isMoveScroll ? 0 : timer + seconds;

        if (timer < autoScrollTime)
            return;

        var easeTime = scroll.easeTime;
        (timer, scroll.easeTime) = (0, autoScrollEaseTime);
        scroll.OnSelectRight(isPlaySound: false);
        scroll.easeTime = easeTime;
    }
}
