using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>Tells what the items do that a stage offers.</summary>
[Template("UseItemDiscription")]
public sealed class PopupItemDiscription : PaperPopup
{
    private const float RowHeight = 150;

    public PopupItemDiscription()
        : base("アイテムの せつめい", height: 400, width: 650)
        => Paper.Add(new GameButton("とじる", ButtonTone.Cream, Close) { Anchor = Corner.Bottom, Position = new(0, 96), Size = new(264, 88) });

    /// <summary>Fills in the items of the start popup's places; 0 for an empty one.</summary>
    public void Show(IEnumerable<int> items)
    {
        var top = -156f;

        foreach (var id in items.Where(id => id != 0).Distinct())
        {
            Paper.Add(new Sprite("row")
            {
                Anchor = Corner.Top,
                Position = new(0, top),
                Size = new(576, RowHeight - 10),
                Children =
                [
                    new Sprite(ItemResources.GetItemSprite(ItemResources.Type.Pazzle, id)?.Name) { Anchor = Corner.Left, Position = new(76, 2), Size = new(96), Fit = Fit.Inside },
                    new Label(ItemResources.GetItemName(ItemResources.Type.Pazzle, id) ?? "", 28)
                    {
                        Anchor = Corner.Left, Pivot = Corner.Left, Position = new(142, 36), Size = new(410, 40), Align = Corner.Left, Tint = Palette.Plum,
                    },
                    new Label(ItemResources.GetItemDetail(ItemResources.Type.Pazzle, id) ?? "", 21)
                    {
                        Anchor = Corner.Left, Pivot = Corner.Left, Position = new(142, -18), Size = new(410, 66), Align = Corner.Left, Tint = Palette.Plum, Weight = FontWeight.Bold,
                    },
                ],
            });
            top -= RowHeight;
        }

        Paper.Size = new Vector2(Paper.Size.X, 100 - top);
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        Destroy();
    }
}
