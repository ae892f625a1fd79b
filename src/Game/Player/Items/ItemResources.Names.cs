namespace Vivevu.Player;

/// <summary>Names, texts and picture names of all items.</summary>
public sealed partial class ItemResources
{
    public static class AtlasName
    {
        public const string common = "atlas_item";
        public const string goldfish_deco = "atlas_item_goldfish_deco";
        public const string hanahuda = "atlas_item_hanahuda";
    }

    public static string? GetItemName(Type type, int id) => type switch
    {
        Type.Pazzle => LoadedTables.Item.dataPazzle.GetValueOrDefault(id)?.name,
        Type.Unit => LoadedTables.Item.dataUnit.GetValueOrDefault(id)?.name,
        Type.Material => LoadedTables.Item.dataMaterial.GetValueOrDefault(id)?.name,
        Type.Peach => LoadedTables.Item.dataPeach.GetValueOrDefault(id)?.name,
        Type.Goldfish => LoadedTables.Item.dataGoldfish.GetValueOrDefault(id)?.name,
        Type.Event => LoadedTables.Item.dataEvent.GetValueOrDefault(id)?.name,
        Type.GoldFishDecoration => LoadedTables.Item.dataGoldFishDecoration.GetValueOrDefault(id)?.name,
        Type.Hanahuda => LoadedTables.Cards.dataHanahuda.GetValueOrDefault(id)?.name_hanahuda,
        _ => null,
    };

    public static string? GetItemDetail(Type type, int id) => type switch
    {
        Type.Pazzle => LoadedTables.Item.dataPazzle.GetValueOrDefault(id)?.detail,
        Type.Unit => LoadedTables.Item.dataUnit.GetValueOrDefault(id)?.detail,
        Type.Material => LoadedTables.Item.dataMaterial.GetValueOrDefault(id)?.detail,
        Type.Peach => LoadedTables.Item.dataPeach.GetValueOrDefault(id)?.detail,
        Type.Goldfish => LoadedTables.Item.dataGoldfish.GetValueOrDefault(id)?.detail,
        Type.Event => LoadedTables.Item.dataEvent.GetValueOrDefault(id)?.discription,
        Type.GoldFishDecoration => LoadedTables.Item.dataGoldFishDecoration.GetValueOrDefault(id)?.info,
        Type.Hanahuda => LoadedTables.Cards.dataHanahuda.GetValueOrDefault(id)?.detail,
        _ => null,
    };

    public static int GetItemRarity(Type type, int id) => type == Type.Unit ? LoadedTables.Item.dataUnit.GetValueOrDefault(id)?.rare ?? 0 : 0;

    public static string? GetItemSpriteName(Type type, int id, bool isLarge) => type switch
    {
        Type.Pazzle => $"pazzle_{id:D3}",
        Type.Unit => $"unit_{id:D3}",
        Type.Material => $"material_{id:D3}",
        Type.Peach => isLarge ? $"peach_{id:D3}_l" : $"peach_{id:D3}",
        Type.Goldfish => $"goldfish_build_{id:D3}",
        Type.Hanahuda => isLarge ? $"hanahuda_{id:D3}_l" : $"hanahuda_{id:D3}",
        Type.Event => $"event_{id:D3}",
        Type.GoldFishDecoration => $"goldfish_deco_{id:D3}",
        _ => null,
    };

    /// <summary>The atlas with the picture; a large card is a bundle of its own.</summary>
    public static string? GetAtlasName(Type type, bool isLarge) => type switch
    {
        Type.GoldFishDecoration => AtlasName.goldfish_deco,
        Type.Hanahuda => isLarge ? null : AtlasName.hanahuda,
        _ => AtlasName.common,
    };

    public static string GetItemSpriteName(CommonItem item) => item switch
    {
        CommonItem.CurrencyGame => "common_money",
        CommonItem.CurrencyPrime => "common_prime",
        _ => "common_stamina",
    };
}
