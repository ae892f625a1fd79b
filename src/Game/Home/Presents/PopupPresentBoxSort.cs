using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home.Presents;

/// <summary>Chooses the order of the presents, and which of them show. Only a confirmed choice counts.</summary>
[Template("Menu_Present_Sort")]
public sealed class PopupPresentBoxSort : ColumnPopup
{
    private const int Rarities = 5;

    private readonly ChoiceRow sortType;
    private readonly ChoiceRow filterRare;
    private readonly FilterAccordion filterItem;
    private readonly FilterAccordion filterMoney;
    private readonly AccordionShade accordionBG;
    private Action<PresentFilter>? confirmed;

    public PopupPresentBoxSort()
        : base("並びかえ・しぼりこみ", hasClose: true)
    {
        accordionBG = new AccordionShade(AccordionAllClose) { Name = "accordionBG" };

        // The drop-downs open over the rows below them, so they stand first and are drawn last.
        var kinds = Body.Add(new Node { Name = "kinds", Size = new(BodyWidth, 120), Order = 1, Children = [accordionBG] });
        filterItem = AddAccordion(kinds, "アイテム", Corner.BottomLeft, "パズル", "調合", "強化", "その他");
        filterMoney = AddAccordion(kinds, "おかね", Corner.BottomRight, "フェンディア", "両");
        (filterItem.Name, filterMoney.Name, Body.Order) = (nameof(filterItem), nameof(filterMoney), 1);
        filterRare = AddChoice("仲間の レアリティ", ["全部", .. Enumerable.Range(1, Rarities).Select(rare => $"★{rare}")]);
        sortType = AddChoice("並び順", "新しい順", "古い順");

        sortType.Chosen += _ => OnButtonOK();
        filterRare.Chosen = id => ShowRarities(rare => id == 0 || filterRare.isSelected[rare] != (rare == id));

        Buttons.Add("もとに もどす", ButtonTone.Cream, OnTapReset);
        Buttons.Add("決定", ButtonTone.Jade, OnButtonOK);
    }

    /// <param name="filter">The choice so far.</param>
    /// <param name="confirmed">Gets the new choice once the popup has closed, unless the player cancels.</param>
    public void Setup(PresentFilter filter, Action<PresentFilter> confirmed)
    {
        this.confirmed = confirmed;
        Show(filter);
    }

    private FilterAccordion AddAccordion(Node row, string heading, Vector2 corner, params IReadOnlyList<string> kinds)
    {
        FilterAccordion? filter = null;
        filter = new FilterAccordion(kinds, isOpen => OpenFilterAccordion(filter!, isOpen)) { Anchor = corner, Pivot = corner };
        filter.Add(new Chip(heading) { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(0, 27) });
        return row.Add(filter);
    }

    /// <summary>An open drop-down stands before a shade, and a tap on that closes it.</summary>
    private void OpenFilterAccordion(FilterAccordion filter, bool isOpen)
    {
        accordionBG.IsActive = isOpen;

        if (!isOpen)
            return;

        accordionBG.BringToFront();
        filter.BringToFront();
    }

    private void AccordionAllClose()
    {
        filterItem.Close();
        filterMoney.Close();
    }

    private void OnTapReset() => Show(PresentFilter.Nothing);

    private ChoiceRow AddChoice(string heading, params IReadOnlyList<string> options)
    {
        var row = AddSection(heading, new ChoiceRow(options, BodyWidth));
        row.Chosen = row.SelectOnly;
        return row;
    }

    private void Show(PresentFilter filter)
    {
        sortType.SelectOnly(filter.isNewestFirst ? 0 : 1);
        ShowRarities(rare => rare > filter.filter_rare.Count || filter.filter_rare[rare - 1]);
        filterItem.Init(filter.filter_item);
        filterMoney.Init(filter.filter_money);
    }

    /// <summary>Rarities are switched one by one; the first button is lit while all of them are.</summary>
    private void ShowRarities(Func<int, bool> isShown)
    {
        for (var rare = 1; rare <= Rarities; rare++)
            filterRare.Select(rare, isShown(rare));

        filterRare.Select(0, filterRare.isSelected.Skip(1).All(isOn => isOn));
    }

    private void OnButtonOK()
    {
        var filter = new PresentFilter(
            sortType.isSelected[0], [.. filterRare.isSelected.Skip(1)], filterItem.isSelected, filterMoney.isSelected);
        CloseThen(() => confirmed?.Invoke(filter));
    }
}
