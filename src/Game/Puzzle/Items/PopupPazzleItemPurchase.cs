using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Items;

/// <summary>
/// Asks whether the bar's purchase item is to be made ready once more. The play rests under it.
/// No button leads here; items are chosen in the stage's start popup.
/// </summary>
[Template("Pazzle_ItemPurchase")]
public sealed class PopupPazzleItemPurchase : ColumnPopup
{
    public PopupPazzleItemPurchase()
        : base("アイテム")
    {
        AddText("この アイテムを もう一度\n使えるように しますか？");
        Buttons.AddBack("やめる", Close);
        Buttons.AddDecisive("用意する", ButtonTone.Jade, OnTapPurchase);
    }

    private void OnTapPurchase() => CloseThen(() => PlayedStage.Current?.Play.item.ItemPurchase());
}
