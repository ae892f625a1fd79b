/*
 * Shows one care item with its count and can be tapped only while the plant takes care and some of
 * the item is left. Show is called again and again by the bar, so it compares with the last count
 * before it touches the label.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>One of the four cares: its item, and how many of it are left.</summary>
public sealed class CareButton : SoundButton
{
    private const ItemResources.Type Kind = ItemResources.Type.Goldfish;

    private readonly CareItem item;
    private readonly Sprite paper;
    private readonly Sprite icon;
    private readonly Label count;
    /// <summary>
    /// No real count is -1, so the first Show writes the label even when nothing is owned.
    /// </summary>
    private int shownCount = -1;

    public CareButton(CareItem item, Action clicked)
        : base(clicked)
    {
        this.item = item;
        Size = new(174, 110);

        Children =
        [
            paper = new Sprite("row") { FillsParent = true },
            icon = new Sprite(ItemResources.GetItemSpriteName(Kind, (int)item, isLarge: false)) { Position = new(-38, 2), Size = new(86) },
            new Label(ItemResources.GetItemName(Kind, (int)item) ?? "", TextStyles.Note) { Position = new(40, 22) },
            count = new Label("", TextStyles.Number) { Position = new(40, -16) },
        ];
    }

    /// <summary>
    /// Also asked by TrainingManager before a care is sent; without an ItemResources instance the
    /// count is 0.
    /// </summary>
    public static int CountOf(CareItem item) => ItemResources.instance?.GetItemNum(Kind, (int)item) ?? 0;

    public void Show(bool takesCare)
    {
        var owned = CountOf(item);
        IsEnabled = takesCare && owned > 0;

        // Water reads ∞ at any count, though the button still needs a count above 0 to be enabled.
        if (owned != shownCount)
            count.Text = item == CareItem.Water ? "∞" : owned > 0 ? $"×{owned}" : "なし";

        shownCount = owned;
    }

    protected override void ShowState() => (paper.Source, icon.Alpha) = IsEnabled ? ("row", 1) : ("row_off", 0.45f);
}
