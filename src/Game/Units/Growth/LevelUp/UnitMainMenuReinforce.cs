using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The level-up menu: the player chooses materials for the unit of the info panel, sees what they give, and pays.</summary>
[Template("Prefab/Unit/Menu/Unit_01_Reinforce_new")]
public sealed class UnitMainMenuReinforce : UnitMainMenuBase
{
    private readonly UnitLvupUnitInfo unitInfo;
    private readonly UnitLvupItemList itemList;
    private readonly LevelUpBar bar;

    public UnitMainMenuReinforce()
    {
        isViewFotter = false;
        Children =
        [
            unitInfo = new UnitLvupUnitInfo { Anchor = Corner.Top, Position = new(0, -258) },
            itemList = new UnitLvupItemList(OnUpdateUnitInfo) { Anchor = Corner.Top, Position = new(0, -695) },
            bar = new LevelUpBar(OnClear, OnAutoSelect, OnExecute),
        ];
        Add(new TitleBar("強化", () => Open(SceneInitializeUnit.MenuIndex.Unit_00_Top))).Add(new PurseView(Currency.Game));
    }

    public override IEnumerator IEOnLoading()
    {
        itemList.Setup();
        unitInfo.Setup(SelectedUnit);
        OnUpdateUnitInfo();
        yield return null;
    }

    public override void OnMenuStart() => Run(Tutorial.IEFirstVisit(Tutorial.MenuID.UnitReinforce));

    public void OnUpdateUnitInfo()
    {
        var plan = itemList.GetTotalExp(SelectedUnit);
        unitInfo.OnUpdateView(plan);
        bar.Show(plan, unitInfo.after_currency);
        itemList.OnUpdateAddSubButton(plan);
    }

    public void OnClear()
    {
        itemList.ResetUseCount();
        OnUpdateUnitInfo();
    }

    public void OnAutoSelect()
    {
        itemList.AutoSelect(unitInfo.Plan);
        OnUpdateUnitInfo();
    }

    public void OnExecute()
        => PopupManager.Show<PopupUnitReinforceConfirm>().Setup(SelectedUnit, unitInfo, itemList.GetSelectedItems(), OnExcuteConfirm);

    public void OnExcuteConfirm() => this.RunGuarded(IECallAPI());

    protected override void OnDisabled()
    {
        if (UnitTableManager.instance is not null)
            UnitListControl.instance?.updateBubbleInfo();
    }

    private IEnumerator IECallAPI()
    {
        var isDone = false;
        var items = itemList.GetSelectedItems().Select(cell => (cell.tableId, cell.useCount));
        yield return StaticAPI.IEUnitEnhance(this, SelectedUnit, items, result => isDone = result);

        if (isDone)
            Open(SceneInitializeUnit.MenuIndex.Unit_02_Reinforce_Exec);
    }
}
