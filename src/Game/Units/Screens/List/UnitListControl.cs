using Vivevu.App;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The list of the player's units in all its modes. It knows which unit is selected, and what a tap on one does.</summary>
public sealed class UnitListControl : Singleton<UnitListControl>
{
    private const float ListTop = 254;

    private static readonly string[] choiceTitles = ["仲間いちらん", "お供を えらぶ", "控え1を えらぶ", "控え2を えらぶ"];

    private readonly UnitMainMenuTop unitMainMenuTop;
    private readonly UnitInfoControl unitInfoControl;
    private readonly ReuseScrollUnit scroll;
    private readonly TitleBar subTitle;
    private readonly UnitCountLine unitCount;
    private readonly SortBar sortBar;
    private readonly ChoiceBar choiceBar;
    private readonly MaterialBar reinforceBG;
    private readonly EmptyNotice ListNoneUnitObj;

    public UnitListControl(UnitMainMenuTop top, UnitInfoControl info)
    {
        (unitMainMenuTop, unitInfoControl) = (top, info);
        Fill();
        scroll = ReuseScrollUnit.GetUnitList(this);
        scroll.Tapped = unit => bubbleClick(unit.getUnitBubbleID());
        ListNoneUnitObj = Add(new EmptyNotice("しぼりこみに あう 仲間が いません", TextStyles.BodyOutlined));
        sortBar = Add(new SortBar(() => setBubbleArrayList()));
        reinforceBG = Add(new MaterialBar { IsActive = false });
        choiceBar = Add(new ChoiceBar(OnTapPassiveDetail, OnTapButtonCommon) { IsActive = false });
        subTitle = Add(new TitleBar("", top.OnTapReturn));
        unitCount = subTitle.Add(new UnitCountLine());
    }

    public enum EVENT_STATE
    {
        UNIT_LIST = 0,
        UNIT_REINFORCE = 1,
        UNIT_FAVORITE = 2,
        UNIT_EXCHANGE = 10,
    }

    /// <summary>Raised when units are picked for the exchange or dropped from it.</summary>
    public event Action? PicksChanged;

    /// <summary>The unit that a popup about "the unit" shows: the selected one, else that of the info panel.</summary>
    public static UnitBubbleData? ShownUnit => instance?.getNowBubbleData() ?? UnitInfoControl.instance?.GetNowSelectUnit();

    /// <summary>The mode; the next <see cref="Init"/> lays the list out for it.</summary>
    public EVENT_STATE nowEventState { get; set; }

    /// <summary>0 while browsing; 1, 2 and 3 while the partner, the first or the second sub unit is chosen.</summary>
    public int commonStatus { get; private set; }

    /// <summary>The selected unit; in the exchange, the one that was picked last.</summary>
    public UnitBubbleData? beforeSelectBubble => scroll.UnitAt(scroll.isMultipleSelect ? scroll.GetMultiSelectLast() : scroll.selectId);

    public int activeUnitCount => scroll.activeUnits.Count;

    public int userUnitCount => scroll.userUnits.Count;

    public UnitBubbleData? getNowBubbleData() => beforeSelectBubble;

    public IReadOnlyList<UnitBubbleData> getUserActiveBubbleList() => scroll.activeUnits;

    public IReadOnlyList<UnitBubbleData> getUserBubbleList() => scroll.userUnits;

    public IReadOnlyList<int> GetSelectIdList() => scroll.SelectIdList;

    /// <summary>The units that are picked for the exchange, in the order of their picking; none if there are none.</summary>
    public List<UnitBubbleData>? GetSelectUnitBubbleDataLists()
        => scroll is { isMultipleSelect: true, SelectIdList.Count: > 0 }
            ? [.. scroll.SelectIdList.Select(at => scroll.activeUnits[at])]
            : null;

    public bool getActive() => IsActive;

    public void setActive(bool state, bool keepsPlace = false)
    {
        IsActive = state;

        if (state)
            setBubbleArrayList(keepsPlace);
    }

    public void Init()
    {
        var isExchange = nowEventState == EVENT_STATE.UNIT_EXCHANGE;
        scroll.isMultipleSelect = isExchange;
        scroll.IsBarred = isExchange ? IsKept : null;
        reinforceBG.IsActive = commonStatus == 0 && nowEventState == EVENT_STATE.UNIT_REINFORCE;
        choiceBar.IsActive = commonStatus != 0;

        var bar = isExchange ? UnitExchange.Height : choiceBar.IsActive ? ChoiceBar.Height : reinforceBG.IsActive ? MaterialBar.Height : 0;
        scroll.OffsetMin = new(0, Placing.FooterHeight + bar - 8);
        scroll.OffsetMax = new(0, -ListTop);
        subTitle.Title = nowEventState switch
        {
            EVENT_STATE.UNIT_REINFORCE => "強化",
            EVENT_STATE.UNIT_FAVORITE => choiceTitles[1],
            EVENT_STATE.UNIT_EXCHANGE => "アイテム交換",
            _ => choiceTitles[commonStatus],
        };
    }

    /// <summary>Lists the units anew, by the filter and the order that hold now.</summary>
    public void setBubbleArrayList(bool keepsPlace = false)
    {
        Init();
        scroll.InitListData(ReuseScrollUnit.ScrollType.User, keepsPlace);
        sortBar.Show(activeUnitCount);
        ListNoneUnitObj.IsActive = activeUnitCount == 0;
        updateMyInfo();
        ShowChoice();
        PicksChanged?.Invoke();
    }

    public void updateMyInfo() => unitCount.Show(userUnitCount);

    public void updateBubbleListView()
    {
        if (beforeSelectBubble is not null)
            updateBubbleInfo();
    }

    /// <summary>Lets the info panel show the selected unit as it is now.</summary>
    public void updateBubbleInfo()
    {
        unitInfoControl.setBubbleInfo(beforeSelectBubble);
        updateMyInfo();
    }

    public void SetButtonActive(int mode)
    {
        commonStatus = mode;
        Init();

        if (mode != 0)
            OnSelectMainSubUnit(mode - 1);

        scroll.ConditionRect();
    }

    public void MultiSelectClear()
    {
        scroll.MultiSelectClear();
        PicksChanged?.Invoke();
    }

    /// <summary>Selects a unit, without what a tap on it would do.</summary>
    public void Select(UnitBubbleData? unit)
    {
        scroll.selectId = unit is null ? ReuseScrollUnit.SelectClearId : scroll.FindIndex(unit.getUnitBubbleID());
        unitInfoControl.setBubbleInfo(unit);
    }

    public void bubbleClick(long uniqueId)
    {
        var index = scroll.FindIndex(uniqueId);

        if (scroll.UnitAt(index) is not { } unit)
            return;

        if (scroll.isMultipleSelect)
        {
            Pick(unit, index);
            return;
        }

        scroll.selectId = index;
        updateBubbleInfo();
        ShowChoice();
        unit.clearNewInfo();

        switch (nowEventState)
        {
            case EVENT_STATE.UNIT_FAVORITE:
                unitInfoControl.setLike();
                StaticFunctions.LockBGM();
                SequenceManager.instance?.NextSceneAndAbLoad(SceneName.Profile);
                break;
            case EVENT_STATE.UNIT_REINFORCE:
                SceneInitializeUnit.OpenMenu(SceneInitializeUnit.MenuIndex.Unit_01_Reinforce_new);
                break;
            case EVENT_STATE.UNIT_LIST when commonStatus == 0:
                unitMainMenuTop.openUnitInfo();
                break;
        }
    }

    public void OnTapButtonCommon()
    {
        if (CanTakePlace())
            PopupManager.Show<PopupUintChangeConfirm>();
    }

    public static void OnTapPassiveDetail() => PopupManager.Show<PopupUnitPassiveDetail>();

    /// <summary>The party and protected units are never exchanged.</summary>
    private static bool IsKept(UnitBubbleData unit) => unit.IsProtected || UnitResources.instance!.Party.Has(unit.getUnitBubbleID());

    private bool CanTakePlace() => beforeSelectBubble is not null && commonStatus switch
    {
        1 => !unitInfoControl.confirmLike(),
        2 => !unitInfoControl.confirmSub1(),
        3 => !unitInfoControl.confirmSub2(),
        _ => false,
    };

    private void ShowChoice()
    {
        if (commonStatus != 0)
            choiceBar.Show(beforeSelectBubble, commonStatus - 1, CanTakePlace());
    }

    private void OnSelectMainSubUnit(int slot)
    {
        Select(UnitInfoControl.UnitIn(slot));
        ShowChoice();
    }

    private void Pick(UnitBubbleData unit, int index)
    {
        if (IsKept(unit))
            return;

        updateBubbleInfo();
        scroll.MultiSelect(index);
        beforeSelectBubble?.clearNewInfo();
        PicksChanged?.Invoke();
    }
}
