/*
 * Shows the stored sort order and filter and lets the player change them in two ways. The reverse
 * and colour buttons write to UnitResources at once and then run the owner's callback, while the
 * other two open PopupUnitArray, which reports through its own Sorted action. The bar does not
 * redraw itself: the owner calls Show with the number of units that pass the filter.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Above the list: its order, its filter, and how many units pass that.</summary>
public sealed class SortBar : Sprite
{
    private readonly Action changed;
    private readonly GameButton filterButtonText;
    private readonly FilterButton[] colours;
    private readonly Label rarities;
    private readonly Label count;

    /// <param name="changed">Runs when a button of the bar itself has changed the order or the filter.</param>
    public SortBar(Action changed)
        : base("sheet")
    {
        this.changed = changed;
        (Anchor, Pivot, Position, Size) = (Corner.Top, Corner.Top, new(0, -102), new(730, 156));
        CatchesTouch = true;
        Children =
        [
            filterButtonText = new GameButton("", ButtonTone.Indigo, OpenPopup) { Name = "sort", Size = new(390, 68) }.At(213, 48),
            new GameButton("", ButtonTone.Cream, Reverse) { Name = "reverse", Size = new(92, 68) }.At(458, 48),
            new GameButton("しぼりこみ", ButtonTone.Jade, OpenPopup) { Size = new(204, 68) }.At(610, 48),
            new Panel { Size = new(3, 36), Tint = new(217, 160, 98) }.At(512, 114),
            rarities = Placing.Text("", TextStyles.Note, 524, 114, 108),
            count = new Label("", TextStyles.Note) { Pivot = Corner.Right }.At(706, 114),
        ];
        // The button is looked up by the name given above, so the two strings must stay equal, or
        // the lookup finds nothing and the constructor throws.
        Find<GameButton>("reverse")!.Content.Add(new Sprite("icon_sort") { Size = new(42), Position = new(0, 3) });
        colours = FilterButton.ForColours(54, ToggleColour);

        for (var at = 0; at < colours.Length; at++)
            Add(colours[at].At(52 + (at * 60), 114));
    }

    public void Show(int shownUnits)
    {
        var store = UnitResources.instance!;
        // The stored flags mean hidden and start at index 0 for rarity 1, so this keeps the
        // rarities whose flag is false, in rising order.
        var shown = Enumerable.Range(1, UnitLevelData.RARE_COUNT).Where(rare => !store.getRareViewList()[rare - 1]).ToList();

        filterButtonText.Text = UnitVartial.DescribeSort();
        FilterButton.Show(colours, store.getBubbleViewList());
        count.Text = $"{shownUnits}人";
        // Three or more rarities without a gap become a range: 2, 3, 4 gives 4 − 2 = 3 − 1 and so
        // ★2〜4. With a gap, as in 1, 3, 4, or with only two, they are listed one by one.
        rarities.Text = shown.Count == 0 ? "★なし"
            : shown.Count > 2 && shown[^1] - shown[0] == shown.Count - 1 ? $"★{shown[0]}〜{shown[^1]}"
            : $"★{string.Join(',', shown)}";
    }

    private static void OpenPopup() => PopupManager.Show<PopupUnitArray>();

    private void Reverse()
    {
        UnitResources.instance!.changeSortInfo();
        changed();
    }

    private void ToggleColour(int at)
    {
        // Flips the flag in the array that the store hands out, not in a copy as the popup does,
        // then saves it. The callback comes last so that the owner works with the new filter.
        UnitResources.instance!.getBubbleViewList()[at] ^= true;
        UnitResources.instance.saveSortData();
        changed();
    }
}
