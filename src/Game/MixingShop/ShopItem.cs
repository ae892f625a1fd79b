using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>An item as the shop's screens show it.</summary>
public readonly record struct ShopItem(ItemResources.Type Type, int Id)
{
    public const int PeachGrades = 3;

    public string Name => ItemResources.GetItemName(Type, Id) ?? "";

    public string Detail => ItemResources.GetItemDetail(Type, Id) ?? "";

    public string? Picture => ItemResources.GetItemSprite(Type, Id, isLarge: Type == ItemResources.Type.Peach)?.Name;

    public int Owned => ItemResources.instance?.GetItemNum(Type, Id) ?? 0;

    public static ShopItem Material(int id) => new(ItemResources.Type.Material, id);

    public static ShopItem Peach(int grade) => new(ItemResources.Type.Peach, grade);

    public void OpenDetail() => PopupManager.Show<PopupItemDetail>().Init(Type, Id);
}
