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
    private readonly ChoiceRow filterItem;
    private readonly ChoiceRow filterMoney;
    private Action<PresentFilter>? confirmed;

    public PopupPresentBoxSort()
        : base("並びかえ・しぼりこみ", hasClose: true)
    {
        sortType = AddChoice("並び順", "新しい順", "古い順");
        filterRare = AddChoice("キャラの レア度", ["全部", .. Enumerable.Range(1, Rarities).Select(rare => $"★{rare}")]);
        filterItem = AddChoice("アイテム", "すべて", "パズル", "調合", "強化", "その他");
        filterMoney = AddChoice("おかね", "すべて", "フェンディア", "両");

        sortType.Chosen += _ => OnButtonOK();
        filterRare.Chosen = id => ShowRarities(rare => id == 0 || filterRare.isSelected[rare] != (rare == id));

        Buttons.Add("もとに もどす", ButtonTone.Cream, () => Show(PresentFilter.Nothing));
        Buttons.Add("決定", ButtonTone.Jade, OnButtonOK);
    }

    /// <param name="filter">The choice so far.</param>
    /// <param name="confirmed">Gets the new choice once the popup has closed, unless the player cancels.</param>
    public void Setup(PresentFilter filter, Action<PresentFilter> confirmed)
    {
        this.confirmed = confirmed;
        Show(filter);
    }

    /// <summary>The first button stands for all; any other leaves only its own kind.</summary>
    private static bool[] OneOf(ChoiceRow row) => [.. row.isSelected.Skip(1).Select(isOn => isOn || row.isSelected[0])];

    private static void ShowOne(ChoiceRow row, IReadOnlyList<bool> flags)
        => row.SelectOnly(flags.All(flag => flag) ? 0 : 1 + flags.ToList().IndexOf(true));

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
        ShowOne(filterItem, filter.filter_item);
        ShowOne(filterMoney, filter.filter_money);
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
        var filter = new PresentFilter(sortType.isSelected[0], [.. filterRare.isSelected.Skip(1)], OneOf(filterItem), OneOf(filterMoney));
        CloseThen(() => confirmed?.Invoke(filter));
    }
}
