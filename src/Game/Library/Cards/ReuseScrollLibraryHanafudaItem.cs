/*
 * Draws one row of the hanafuda exchange list and opens the popups reached from it. The
 * constructor builds the nodes; UpdateContent then fills them from a row of data and keeps that
 * row. Both tap handlers read the kept row, so they need UpdateContent to have run and act on the
 * row it was last given.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Library;

/// <summary>A set's row: its cards, grey where they lack, its reward, and the exchanges that are left.</summary>
public sealed class ReuseScrollLibraryHanafudaItem : BaseCell<ReuseScrollLibraryHanafudaData>
{
    private readonly Sprite edge;
    private readonly CardSlot[] icons;
    private readonly Label labelName;
    private readonly Label labelCount;
    private readonly CountTag labelNum;
    private readonly Label state;
    private readonly RewardIcon itemIcon;
    private readonly GameButton btnExchange;

    private ReuseScrollLibraryHanafudaData? data;

    public ReuseScrollLibraryHanafudaItem()
    {
        Children =
        [
            edge = new Sprite("plate") { Tint = Palette.Chosen },
            new Sprite("row") { FillsParent = true, CatchesTouch = true },
            labelName = new Label("", TextStyles.Body) { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(26, 68) },
            new Label("のこり", TextStyles.Small) { Anchor = Corner.Right, Position = new(-224, 68) },
            labelCount = new Label("", TextStyles.Number) { Anchor = Corner.Right, Position = new(-160, 68) },
            state = new Label("", TextStyles.Small) { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(26, -80) },
            new Sprite("slot") { Anchor = Corner.Right, Position = new(-74, 40), Size = new(114, 104) },
            itemIcon = new RewardIcon(78) { Anchor = Corner.Right, Position = new(-74, 44) },
            labelNum = new CountTag { Anchor = Corner.Right, Position = new(-16, 6) },
            btnExchange = new GameButton("交換", ButtonTone.Red, OnButtonExchange)
            {
                Anchor = Corner.Right,
                Position = new(-108, -56),
                Size = new(184, 76),
            },
        ];

        edge.Fill(-6);

        // The lambda parameter gives an icon its own slot number for OnTapIcon. Slot 0 stands at x
        // 60, slot 1 at 142, slot 2 at 224.
        icons = [.. Enumerable.Range(0, ReuseScrollLibraryHanafudaData.Slots)
            .Select(slot => Add(new CardSlot(() => OnTapIcon(slot)) { Anchor = Corner.Left, Position = new(60 + (slot * 82), -8) }))];
    }

    public override void UpdateContent(ReuseScrollLibraryHanafudaData item)
    {
        data = item;

        // Zip pairs icon and card by position and stops at the shorter side.
        foreach (var (icon, card) in icons.Zip(item.cards))
            icon.Show(card);

        itemIcon.Show(item);
        labelName.Text = item.name;
        labelNum.Text = $"x {item.Reward.Count:N0}";
        // One flag drives both, so the highlighted edge can't disagree with the button.
        edge.IsActive = btnExchange.IsEnabled = item.CanExchange;
        btnExchange.Name = $"exchange_{item.yaku_id}";

        // A negative rest shows as unlimited, 0 in red, and 3 simply as "3".
        labelCount.Text = item.change_rest switch
        {
            < 0 => "∞",
            0 => "<color=red>0</color>",
            var rest => $"{rest}",
        };

        // The order decides. A set with no exchange left and no card missing fits the first two
        // cases and must say that all is exchanged. With a rest of -1 and 2 missing cards, the
        // last case gives "あと 2枚".
        state.Text = item switch
        {
            { change_rest: 0 } => "ぜんぶ 交換しました",
            { MissingCards: 0 } => "<color=red>そろいました！</color>",
            _ => $"あと {item.MissingCards}枚",
        };
    }

    private void OnTapIcon(int slot) => PopupManager.Show<PopupHanahudaDetails>().Setup(data!.cards[slot]);

    private void OnButtonExchange()
        => PopupManager.Show<PopupHanahudaExchange>().Setup(data!, isSuccess: false, Above<ReuseScrollLibraryHanafuda>()!);
}
