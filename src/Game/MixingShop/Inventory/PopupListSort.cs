/*
 * Keeps a working copy of the sort rule and direction while the popup is open. OnEnabled reads
 * both from DeliveryDataManager, the buttons change the copy and tell the listeners, and
 * DecisionSort writes it back.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>Offers orders and filters for the inventory. The confirmed rule and direction stay on the blackboard.</summary>
[Template("Gokuraku_ListSort")]
public sealed class PopupListSort : ShopSortPopup
{
    private readonly GameButton changeButton;
    private int rule;
    private int order;

    public PopupListSort()
        : base(["種類順", "入手順", "所持数順"], ["パズル", "強化", "材料", "お庭"])
        => changeButton = Body.Add(new GameButton("", ButtonTone.Indigo, () => SelectOrder(isChanged: true)));

    /// <summary>Told a filter, its button, and whether it has changed.</summary>
    public Action<int, OptionButton, bool>? switchFilter { get; set; }

    /// <summary>Told the direction: 1 upwards, -1 downwards.</summary>
    public Action<int>? orderChange { get; set; }

    public override void SelectRule(int num) => base.SelectRule(rule = num);

    public override void SwitchingFilter(int num) => ApplyFilter(num, isChanged: false);

    public void ApplyFilter(int num, bool isChanged) => switchFilter?.Invoke(num, filterButtonImage[num], isChanged);

    public void SelectOrder(bool isChanged)
    {
        // Any other value, such as the 0 before the first opening, has no direction to flip, so
        // neither listeners nor label are touched.
        if (order is not (1 or -1))
            return;

        // With isChanged, 1 becomes -1 and the label turns to 降順; without it, the present
        // direction is only announced and labelled again.
        order = isChanged ? -order : order;
        orderChange?.Invoke(order);
        changeButton.Text = order == 1 ? "昇順" : "降順";
    }

    public override void DecisionSort()
    {
        DeliveryDataManager.instance?.SetSelectItemSort([rule, order]);
        base.DecisionSort();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Rule first, then direction, the same order in which DecisionSort stores them.
        var selectSort = DeliveryDataManager.instance!.GetSelectItemSort();
        (rule, order) = (selectSort[0], selectSort[1]);
        MarkRule(rule);
        // Passing true here would reverse the stored direction at each opening.
        SelectOrder(isChanged: false);
    }
}
