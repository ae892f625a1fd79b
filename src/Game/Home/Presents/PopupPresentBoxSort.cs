using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home.Presents;

/// <summary>Chooses the order of the presents, and which of them show. Only a confirmed choice is kept.</summary>
[Template("Menu_Present_Sort")]
public sealed class PopupPresentBoxSort : PaperPopup
{
    private const int Rarities = 5;

    private readonly ChoiceRow sortType;
    private readonly ChoiceRow filterRare;
    private readonly ChoiceRow filterItem;
    private readonly ChoiceRow filterMoney;

    public PopupPresentBoxSort()
        : base("並びかえ・しぼりこみ", height: 950)
    {
        sortType = Section("並び順", -110, "新しい順", "古い順");
        sortType.Chosen = id => OnTapButtonSort(id);
        filterRare = Section("キャラの レア度", -290, [.. Enumerable.Range(1, Rarities).Select(rare => $"★{rare}")]);
        filterRare.Chosen = id => filterRare.Select(id, !filterRare.isSelected[id]);
        filterItem = Section("アイテム", -470, "すべて", "パズル", "調合", "強化", "その他");
        filterItem.Chosen = id => filterItem.SelectOnly(id);
        filterMoney = Section("おかね", -650, "すべて", "フェンディア", "両");
        filterMoney.Chosen = id => filterMoney.SelectOnly(id);

        Paper.Add(new GameButton("もとに もどす", ButtonTone.Cream, () => Setup(PresentFilter.Nothing))
        {
            Anchor = Corner.Bottom,
            Position = new(-160, 96),
            Size = new(290, 96),
        });
        Paper.Add(new GameButton("決定", ButtonTone.Jade, OnButtonOK) { Anchor = Corner.Bottom, Position = new(160, 96), Size = new(290, 96) });
    }

    /// <summary>The player has confirmed a choice.</summary>
    public bool isOk { get; private set; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        isOk = false;
        Setup(PresentFilter.Read(SystemFileSort.instance.Load(SystemFileSort.File.PresentBox)));
    }

    protected override void OnClosed()
    {
        if (isOk)
        {
            var filter = new PresentFilter(sortType.isSelected[0], filterRare.isSelected, OneOf(filterItem), OneOf(filterMoney));
            SystemFileSort.instance.Save(SystemFileSort.File.PresentBox, filter.Write());
        }

        base.OnClosed();
    }

    /// <summary>The first button stands for all; any other leaves only its own kind.</summary>
    private static bool[] OneOf(ChoiceRow row) => [.. row.isSelected.Skip(1).Select(isOn => isOn || row.isSelected[0])];

    private ChoiceRow Section(string heading, float y, params IReadOnlyList<string> options)
    {
        Paper.Add(new Chip(heading) { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(46, y) });
        return Paper.Add(new ChoiceRow(options, width: 600) { Anchor = Corner.Top, Position = new(0, y - 72) });
    }

    private void Setup(PresentFilter filter)
    {
        sortType.SelectOnly(filter.isNewestFirst ? 0 : 1);

        for (var i = 0; i < Rarities; i++)
            filterRare.Select(i, filter.filter_rare.ElementAtOrDefault(i) || i >= filter.filter_rare.Count);

        SetupOne(filterItem, filter.filter_item);
        SetupOne(filterMoney, filter.filter_money);
    }

    private static void SetupOne(ChoiceRow row, IReadOnlyList<bool> flags)
        => row.SelectOnly(flags.All(flag => flag) ? 0 : 1 + flags.ToList().IndexOf(true));

    private void OnTapButtonSort(int id)
    {
        sortType.SelectOnly(id);
        OnButtonOK();
    }

    private void OnButtonOK()
    {
        isOk = true;
        Close();
    }
}
