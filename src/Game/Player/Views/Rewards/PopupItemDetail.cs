using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>One item, large, with its name and description.</summary>
[Template("Gokuraku_ItemDetail")]
public class PopupItemDetail : ColumnPopup
{
    private readonly Sprite itemIcon;
    private readonly Label itemName;
    private readonly Label itemDescription;

    public PopupItemDetail()
        : base("アイテム")
    {
        Body.Add(new Sprite("slot") { Size = new(210), Children = [itemIcon = new Sprite { Size = new(170), Fit = Fit.Inside }] });
        itemName = AddText(style: TextStyles.Large);
        itemDescription = AddText();
        Buttons.AddBack("閉じる", Close);
    }

    public void Init(Picture? sprite, string? name, string? description)
        => (itemIcon.Source, itemName.Text, itemDescription.Text) = (sprite?.Name, name ?? "", description ?? "");

    public void Init(ItemResources.Type type, int id)
        => Init(ItemResources.GetItemSprite(type, id), ItemResources.GetItemName(type, id), ItemResources.GetItemDetail(type, id));
}
