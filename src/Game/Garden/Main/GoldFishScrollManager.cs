using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The frames side by side, one to a page, with the arrows and dots that turn them.</summary>
public sealed class GoldFishScrollManager : Node
{
    private readonly GoldFishBackground bgSlider;
    private readonly SnapScroll pages;
    private readonly Node controls;

    public GoldFishScrollManager(GoldFishBackground background, Action<int> switched)
    {
        bgSlider = background;
        Fill();
        var indicator = new PageControll("dot", "dot_on") { Anchor = Corner.Bottom, Position = new(0, 238), space = new(4, 0) };

        Children =
        [
            pages = new SnapScroll { FillsParent = true, pageControll = indicator, onChangeIndex = switched },
            controls = new Node { FillsParent = true, Children = [Arrow("arrow_left", -1), Arrow("arrow_right", 1), indicator] },
        ];
    }

    /// <summary>Off, the page that shows stays.</summary>
    public bool CanTurn
    {
        set => (controls.IsActive, pages.IsEnabled) = (value, value);
    }

    public void Show(IReadOnlyList<PlantRoom> rooms)
    {
        pages.Content.Size = new(PlantRoom.Width * rooms.Count, Size.Y);

        for (var i = 0; i < rooms.Count; i++)
            pages.Content.Add(rooms[i]).Position = new(PlantRoom.Width * (i - ((rooms.Count - 1) / 2f)), 0);

        bgSlider.SetCount(rooms.Count);
        pages.pageCountHor = rooms.Count;
        pages.Init();
    }

    public void SetIndex(int step)
    {
        var (page, count) = (pages.horizontalIndex + step, pages.pageCountHor);

        if (page >= count && count < GardenRules.MostFrames && !pages.IsDragged)
            PopupManager.instance?.OpenSimple($"現在は{count}枠のみですが、\n金魚草は最大3枠まで育てられます", "金魚草", "閉じる");

        pages.SetIndex(page);
    }

    public override void LateUpdate(float seconds)
    {
        pages.Content.Size = new(pages.Content.Size.X, Size.Y);
        bgSlider.offset = pages.pageCountHor > 1 ? pages.HorizontalPosition : 0;
    }

    private IconButton Arrow(string picture, int step)
        => new(picture, () => SetIndex(step)) { Name = picture, Anchor = Corner.Bottom, Position = new(325 * step, 560), Size = new(88) };
}
