/*
 * Shows a reward on a sprite and writes its name, for a row or for a bare kind and id. Units take
 * their picture from UnitResources, by the character and skin in the unit table; currencies and
 * items take the small picture from ItemResources, which has it only while its atlas is in memory.
 * Both ways hand the picture to a callback made by LatePicture for the icon. PresentToItemType
 * links the two numberings, and the other methods test the kind's range before they call it.
 */
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules;

namespace Vivevu.Player;

/// <summary>Turns rewards into what the player sees: a picture and a name.</summary>
public static class PresentIconUtil
{
    private const int FirstItem = (int)PresentType.ItemPazzle;

    private static readonly Vector2 itemSize = new(100, 150);

    /// <summary>
    /// ItemPazzle becomes 0, which is Pazzle, and the kind three places after it becomes Peach. A
    /// currency or a unit has no item kind and throws.
    /// </summary>
    public static ItemResources.Type PresentToItemType(PresentType present) => present is >= PresentType.ItemPazzle and <= PresentType.Jewel
        ? (ItemResources.Type)((int)present - FirstItem)
        : throw new FormatException($"[{present}]はItemTypeに変換できません");

    /// <summary>
    /// A kind outside these ranges leaves the icon untouched. Jewels are shut out too, although
    /// they could be converted.
    /// </summary>
    public static void SetSprite(Sprite icon, PresentType type, int tableId)
    {
        if (type == PresentType.Unit)
            ShowUnit(icon, tableId, shown: null);
        else if (type is >= PresentType.CurrencyGame and < PresentType.Jewel)
            LatePicture.For(icon)(Find(type, tableId));
    }

    /// <summary>Shows a row's reward. A unit's star is as wide as its rarity, everything else has none.</summary>
    public static void SetSprite(IPresentIcon row, Sprite icon, Sprite? rareIcon)
    {
        var isUnit = row.GetPresentType() == PresentType.Unit;

        // Set in both cases, so that a sprite which showed a unit before loses its star when it
        // shows an item.
        if (rareIcon is not null)
            rareIcon.IsActive = isUnit;

        if (!isUnit)
        {
            icon.Size = itemSize;
            SetSprite(icon, row.GetPresentType(), row.GetTableId());
            return;
        }

        // The star picture is repeated over the width: one 20 wide at rarity 4 makes a sprite 80
        // wide. Without a picture, or for a unit that the table lacks, the size stays as it is.
        if (rareIcon is { Picture: { } star } && LoadedTables.Unit.dataMaster.TryGetValue(row.GetTableId(), out var unit))
        {
            rareIcon.IsTiled = true;
            rareIcon.Size = new Vector2(star.Size.X * unit.rare, star.Size.Y);
        }

        // Unit pictures keep their own size, which is known only once the picture is there, hence
        // the callback.
        ShowUnit(icon, row.GetTableId(), picture => icon.Size = picture.Size);
    }

    /// <summary>
    /// Currencies have the amount within their text. Other rewards get " x3" for three and nothing
    /// for one; a missing name counts as empty text.
    /// </summary>
    public static string GetName(PresentType type, int tableId, int num) => type switch
    {
        PresentType.CurrencyGame => TextTable.Get("team_currency_game_num", num),
        PresentType.CurrencyPrime => TextTable.Get("team_currency_prime_num", num),
        _ => NameOf(type, tableId) + (num > 1 ? $" x{num}" : ""),
    };

    public static string GetName(IPresentIcon row) => GetName(row.GetPresentType(), row.GetTableId(), row.GetNum());

    /// <summary>The same, but even a single thing has its count.</summary>
    public static string GetNameAndCount(IPresentIcon row)
        => GetName(row) + (row.GetNum() == 1 && row.GetPresentType() >= PresentType.Unit ? " x1" : "");

    private static string? NameOf(PresentType type, int id) => type switch
    {
        PresentType.Unit => LoadedTables.Unit.dataMaster.GetValueOrDefault(id)?.name,
        >= PresentType.ItemPazzle and < PresentType.Jewel => ItemResources.GetItemName(PresentToItemType(type), id),
        _ => null,
    };

    /// <summary>
    /// Kinds other than the currencies must be convertible to an item kind, or this throws;
    /// SetSprite sorts out units beforehand.
    /// </summary>
    private static Picture? Find(PresentType type, int id) => type switch
    {
        PresentType.CurrencyGame => ItemResources.GetItemSprite(ItemResources.CommonItem.CurrencyGame),
        PresentType.CurrencyPrime => ItemResources.GetItemSprite(ItemResources.CommonItem.CurrencyPrime),
        _ => ItemResources.GetItemSprite(PresentToItemType(type), id),
    };

    /// <summary>
    /// A unit that the table lacks leaves the icon as it was, and shown is not called.
    /// </summary>
    private static void ShowUnit(Sprite icon, int unitId, Action<Picture>? shown)
    {
        if (LoadedTables.Unit.dataMaster.TryGetValue(unitId, out var unit))
            UnitResources.instance?.getSpriteMainIcon(unit.id_chara, unit.id_skin, LatePicture.For(icon, shown));
    }
}
