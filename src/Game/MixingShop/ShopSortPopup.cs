using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>
/// What the shop's two sort popups share: a row of rules, a row of filters, and the button that confirms.
/// No button leads to either; the shop's lists keep one order.
/// </summary>
public abstract class ShopSortPopup : ColumnPopup
{
    protected ShopSortPopup(string[] rules, string[] filters)
        : base("並びかえ・しぼりこみ", hasClose: true)
    {
        selectButtons = AddOptions("並び順", rules, rule => SelectRule(rule + 1));
        filterButtonImage = AddOptions("しぼりこみ", filters, SwitchingFilter);
        Buttons.Add("決定", ButtonTone.Jade, DecisionSort);
    }

    /// <summary>Told the chosen rule, from 1, with its button; once the popup has closed, -1 and none.</summary>
    public Action<int, OptionButton?>? selectAction { get; set; }

    public Action? confirmSort { get; set; }

    protected OptionButton[] selectButtons { get; }

    protected OptionButton[] filterButtonImage { get; }

    public virtual void SelectRule(int num)
    {
        MarkRule(num);
        selectAction?.Invoke(num, selectButtons[num - 1]);
    }

    public abstract void SwitchingFilter(int num);

    public virtual void DecisionSort()
    {
        confirmSort?.Invoke();
        Close();
    }

    protected void MarkRule(int num)
    {
        for (var i = 0; i < selectButtons.Length; i++)
            selectButtons[i].IsChosen = i == num - 1;
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        selectAction?.Invoke(-1, null);
    }

    private OptionButton[] AddOptions(string heading, string[] names, Action<int> chosen)
        => [.. AddSection(heading, new ChoiceRow(names, BodyWidth) { Chosen = chosen }).All<OptionButton>()];
}
