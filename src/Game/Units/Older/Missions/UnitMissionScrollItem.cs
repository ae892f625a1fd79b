/*
 * Draws one row of a UnitMission as a tappable step whose look depends on where it stands relative
 * to the current row. MissionScroll creates the items and calls Setup on each after the data has
 * changed. An item keeps just its row number, which the popup reads to centre a tapped step.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>One step of the older mission strip: its floor, its level, and its prize.</summary>
public sealed class UnitMissionScrollItem : SoundButton
{
    public const float Width = 160;

    /// <summary>
    /// In the order claimed, current, still to come; Setup picks by that position.
    /// </summary>
    private static readonly string[] spriteFloor = ["tree_plate_bronze", "tree_plate_gold", "tree_plate_silver"];
    private static readonly string[] spritePrice = ["icon_ryo", "icon_gem", "icon_present", "icon_star"];

    private readonly Sprite imgFloor;
    private readonly Sprite objSub;
    private readonly Sprite imgItem;
    private readonly Sprite imgGet;
    private readonly Label labelLv;

    public UnitMissionScrollItem()
    {
        Size = new(Width, 220);

        Children =
        [
            imgFloor = new Sprite { Position = new(0, 80), Size = new(Width - 10, 90), Fit = Fit.Inside },
            labelLv = new Label("", TextStyles.BodyOutlined) { Position = new(0, 20) },
            objSub = new Sprite("slot") { Position = new(0, -54), Size = new(92) },
            imgItem = new Sprite { Position = new(0, -54), Size = new(66), Fit = Fit.Inside },
            imgGet = new Sprite("tick") { Position = new(34, -82), Size = new(48) },
        ];
    }

    public int listId { get; private set; }

    /// <summary>
    /// The row's PriceType value is used directly as an index, so it must lie from 0 to 3 and the
    /// order of spritePrice matters.
    /// </summary>
    public static string PriceOf(UnitMission mission, int row) => spritePrice[mission.GetData(row, UnitMission.Keys.PriceType)];

    public void Setup(UnitMission mission, int listId)
    {
        // -1 for a claimed row, 0 for the current one and 1 for a later one. With currentId 3, row
        // 2 gets the bronze floor and a tick, row 3 the gold floor and a larger level, and row 4
        // the silver floor.
        var side = Math.Sign(listId - mission.currentId);

        (this.listId, Name) = (listId, $"step_{listId}");
        imgFloor.Source = spriteFloor[side + 1];
        imgItem.Source = PriceOf(mission, listId);
        (imgGet.IsActive, objSub.IsActive) = (side < 0, side != 0);
        labelLv.Text = $"Lv:{mission.GetData(listId, UnitMission.Keys.Lv)}";
        labelLv.Scale = new(side == 0 ? 1.25f : 1);
    }
}
