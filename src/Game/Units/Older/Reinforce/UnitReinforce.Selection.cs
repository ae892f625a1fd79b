using Vivevu.Player;
using Vivevu.Rules.Features;

namespace Vivevu.Units;

/// <summary>The chosen materials, what they give, and whether one more may be chosen.</summary>
public sealed partial class UnitReinforce
{
    public const int MAX_SELECT_ITEM = 8;

    private readonly List<long> useItemData = [];
    private Training plan;

    /// <summary>Of which kind one more material can't be paid.</summary>
    [Flags]
    public enum PAY_CHECK
    {
        NO = 0,
        EXP = 1,
        SKILL_EXP = 2,
        ALL_EXP = EXP | SKILL_EXP,
    }

    /// <summary>The chosen materials by item id; none without a screen.</summary>
    public static List<(int Item, int Count)> Chosen
        => [.. (instance?.useItemData ?? []).CountBy(UnitSelectItemData.KindOf).Select(kind => (kind.Key, kind.Value))];

    public bool maxLevelCheck => plan.Level.IsCapped;

    public bool maxSkillLevelCheck => plan.Skill.IsCapped;

    public PAY_CHECK payCheck
        => (consumptionMoney < plan.GetPay(1, isSkill: false) ? PAY_CHECK.EXP : PAY_CHECK.NO)
        | (consumptionMoney < plan.GetPay(1, isSkill: true) ? PAY_CHECK.SKILL_EXP : PAY_CHECK.NO);

    private long consumptionMoney => UserData.currency_game - plan.Price;

    /// <summary>What the chosen materials make of a unit, and cost.</summary>
    public static Training getSelectItemLogic(UnitBubbleData unit)
        => Chosen.Aggregate(unit.BeginTraining(), (sum, kind) => sum.With(LoadedTables.Item.dataUnit[kind.Item], kind.Count));

    /// <summary>The numbers of the chosen pieces, in the order of their choice.</summary>
    public IReadOnlyList<long> getUserSelectData() => useItemData;

    /// <summary>Chooses a piece by its number, or gives it back.</summary>
    public void updateUseItemInfo(long number)
    {
        if (!useItemData.Remove(number) && useItemData.Count < MAX_SELECT_ITEM)
            useItemData.Add(number);

        ShowSelection();
    }

    public void clearSelectItemList()
    {
        useItemData.Clear();
        ShowSelection();
    }

    /// <summary>A piece is left, a slot is free, the coins suffice, and no cap stands in the way.</summary>
    public bool CanTake(UnitSelectItemData stack)
        => stack.selectNumber < stack.num
        && useItemData.Count < MAX_SELECT_ITEM
        && (stack.myItem.exp <= 0 || (!maxLevelCheck && !payCheck.HasFlag(PAY_CHECK.EXP)))
        && (stack.myItem.skillExp <= 0 || (!maxSkillLevelCheck && !payCheck.HasFlag(PAY_CHECK.SKILL_EXP)));

    public bool TakeOne(UnitSelectItemData stack)
    {
        if (!CanTake(stack))
            return false;

        updateUseItemInfo(stack.Numbers.Except(useItemData).First());
        return true;
    }

    /// <summary>
    /// Works on the level, or else on the skill. It takes the weakest run of materials that reaches the cap within the free
    /// slots, and the strongest ones if no run does.
    /// </summary>
    public void selectAutoItem()
    {
        var isSkill = maxLevelCheck || payCheck.HasFlag(PAY_CHECK.EXP);
        var track = isSkill ? plan.Skill : plan.Level;
        var need = track.EndOf(track.Cap - 1) - track.Exp;
        var free = (int)Math.Min(MAX_SELECT_ITEM - useItemData.Count, consumptionMoney / Math.Max(plan.GetPay(1, isSkill), 1));

        var pieces = itemManagerList.Where(stack => Gain(stack) > 0)
            .Order(new UnitItemCompare(isSkill ? ITEM_SORT.SKILL_EXP : ITEM_SORT.EXP, orderby: false))
            .SelectMany(stack => Enumerable.Repeat(stack, Math.Min(stack.num - stack.selectNumber, free)))
            .ToList();

        var run = Enumerable.Range(0, pieces.Count)
            .Select(first => pieces.Skip(first).Take(free))
            .FirstOrDefault(run => run.Sum(Gain) >= need, pieces.TakeLast(free));

        foreach (var stack in run)
            TakeOne(stack);

        long Gain(UnitSelectItemData stack) => isSkill ? stack.myItem.skillExp : stack.myItem.exp;
    }

    private void ShowSelection()
    {
        var kinds = useItemData.ConvertAll(UnitSelectItemData.KindOf);

        plan = getSelectItemLogic(nowUnit);
        Bars.Preview(plan);
        (payText.Text, consumptionText.Text) = ($"{plan.Price:#,0}", $"{consumptionMoney:#,0}");
        confirmButton.IsEnabled = kinds.Count > 0;

        foreach (var stack in itemManagerList)
            stack.select(kinds.Count(kind => kind == stack.myItem.itemID));

        foreach (var cell in itemDataList)
            cell.setClickNumber(kinds.IndexOf(cell.getItemNumber()) + 1);

        foreach (var (at, slot) in selectItemDataList.Index())
        {
            if (at < kinds.Count)
                slot.setData(itemManagerList.First(stack => stack.myItem.itemID == kinds[at]));
            else
                slot.setActive(false);
        }

        setDisabledButton();
    }

    private void setDisabledButton()
    {
        foreach (var cell in itemDataList)
            cell.IsEnabled = cell.selectNumber > 0 || (cell.mySelect is { } stack && CanTake(stack));
    }
}
