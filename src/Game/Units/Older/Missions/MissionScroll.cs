/*
 * Lays out one item per mission row along a horizontal strip and places the figure and the marker
 * on it. The mission's rows must exist before the constructor runs, since they fix the strip's
 * width and the number of items. Setup then redraws it all from currentId and has to be called
 * after a claim.
 */
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>The older missions in a row, with a marker over the current one and a figure on the one before.</summary>
public sealed class MissionScroll : ScrollView
{
    private const float sideSpace = 240;

    private readonly UnitMission mission;
    private readonly UnitMissionScrollItem[] list;

    public MissionScroll(UnitMission mission, Action<UnitMissionScrollItem> tapped)
    {
        this.mission = mission;
        (Size, IsHorizontal, IsVertical) = (new(580, 420), true, false);
        Content.Size = new(XOf(mission.Count - 1) + sideSpace, Size.Y);
        list = new UnitMissionScrollItem[mission.Count];

        for (var row = 0; row < list.Length; row++)
        {
            var item = list[row] = Content.Add(new UnitMissionScrollItem { Anchor = Corner.Left, Position = new(XOf(row), -90) });
            item.Clicked = () => tapped(item);
        }

        imgCurrentPrice = new Sprite { Size = new(80), Fit = Fit.Inside };
        rtSD = Content.Add(new LoadedFigure { Anchor = Corner.Left, Position = new(0, -8), Scale = new(0.42f) });
        rtCurrentMission = Content.Add(new Ui.Balloon { Anchor = Corner.Left, Position = new(0, 110), Size = new(120, 112) });
        rtCurrentMission.Add(imgCurrentPrice);
    }

    public LoadedFigure rtSD { get; }

    public Node rtCurrentMission { get; }

    public Sprite imgCurrentPrice { get; }

    /// <summary>
    /// Row 0 lies at 240 and row 3 at 240 + 3 * 160 = 720.
    /// </summary>
    public static float XOf(int row) => sideSpace + (row * UnitMissionScrollItem.Width);

    public void Setup()
    {
        foreach (var (row, item) in list.Index())
            item.Setup(mission, row);

        // Before the first claim this is row -1, at x = 80, so the figure waits to the left of the
        // first step.
        rtSD.Position = rtSD.Position with { X = XOf(mission.currentId - 1) };
        rtCurrentMission.IsActive = !mission.isAllClear;

        // With all claimed, currentId equals Count, and reading a prize for that row would be out
        // of range.
        if (mission.isAllClear)
            return;

        rtCurrentMission.Position = rtCurrentMission.Position with { X = XOf(mission.currentId) };
        imgCurrentPrice.Source = UnitMissionScrollItem.PriceOf(mission, mission.currentId);
    }

    /// <summary>The position, from 0 to 1, that brings a step as near to the middle as it can come.</summary>
    public float GetCenterOffset(int row) => Math.Clamp((XOf(row) - (Size.X / 2)) / (Content.Size.X - Size.X), 0, 1);
}
