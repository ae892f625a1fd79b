/*
 * Draws one kind of material and passes its taps on, without keeping a count or a choice of its
 * own. UnitItemList builds it with three callbacks, for opening the kind and for adding or
 * removing a piece, and calls Show with a look and two numbers when the panel is redrawn. Right
 * after Show, the panel itself decides whether Plus and Minus are enabled.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>One kind of material on the counter panel: its picture, its rarity, its counts, and the buttons for more and fewer.</summary>
public sealed class UnitItemHolder : Node
{
    private readonly Sprite veil;
    /// <summary>
    /// Shares its spot with timesText, so Show keeps just one of the two active.
    /// </summary>
    private readonly Label countText;
    private readonly Label timesText;

    public UnitItemHolder(int itemId, Action open, Action more, Action fewer)
    {
        Size = new(96);
        Icon = new ItemCell(Size, clicked: open) { Name = $"kind_{itemId}" };
        Icon.Show(PresentType.ItemUnit, itemId);

        Children =
        [
            Icon,
            new Label($"★{ItemResources.GetItemRarity(ItemResources.Type.Unit, itemId)}", TextStyles.SmallOutlined.In(Palette.Gold))
                .At(74, 16),
            countText = new Label("", TextStyles.NoteOutlined) { Size = new(88, 30) }.At(48, 80),
            timesText = new Label("", TextStyles.NoteOutlined).At(48, 80),
            veil = new Sprite("cell_veil") { FillsParent = true },
            Minus = new GameButton("−", ButtonTone.Indigo, fewer) { Name = "fewer", Size = new(76, 70), Scale = new(0.66f) }.At(22, 124),
            Plus = new GameButton("+", ButtonTone.Indigo, more) { Name = "more", Size = new(76, 70), Scale = new(0.66f) }.At(74, 124),
        ];

        Minus.Label.FontSize = Plus.Label.FontSize = TextStyles.Title.Size;
    }

    public enum Look
    {
        Plain,
        Open,

        /// <summary>Another kind is open.</summary>
        Dimmed,

        /// <summary>The choice is being confirmed: only what is chosen shows.</summary>
        Summary,
    }

    public ItemCell Icon { get; }

    public GameButton Plus { get; }

    public GameButton Minus { get; }

    public void Show(Look look, int chosen, int owned)
    {
        // In the summary a kind with nothing chosen disappears. With 2 chosen of 5 it reads "x2"
        // there and "2/5" in the other looks.
        IsActive = look != Look.Summary || chosen > 0;
        Scale = new(look switch { Look.Open => 1.5f, Look.Summary => 1.2f, _ => 1 });
        // At 1.5 times its size of 96 the open cell is 144 wide while the cells stand 100 apart,
        // so it overlaps its neighbours and needs the higher order.
        Order = look == Look.Open ? 1 : 0;
        (Icon.IsEnabled, Icon.IsTouchable) = (owned > 0, look is Look.Plain or Look.Open);
        Icon.IsChosen = Plus.IsActive = Minus.IsActive = look == Look.Open;
        veil.IsActive = look == Look.Dimmed;
        (countText.Text, countText.IsActive) = ($"{chosen}/{owned}", look != Look.Summary);
        (timesText.Text, timesText.IsActive) = ($"x{chosen}", look == Look.Summary);
    }
}
