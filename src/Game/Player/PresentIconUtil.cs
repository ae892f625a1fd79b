/*
 * Converts a reward's kind to an item kind by its distance from ItemPazzle; kinds outside
 * ItemPazzle to Jewel throw a FormatException.
 */
using Vivevu.Rules;

namespace Vivevu.Player;

/// <summary>Turns rewards into what the player sees.</summary>
public static partial class PresentIconUtil
{
    private const int FirstItem = (int)PresentType.ItemPazzle;

    public static ItemResources.Type PresentToItemType(PresentType present) => present is >= PresentType.ItemPazzle and <= PresentType.Jewel
        ? (ItemResources.Type)((int)present - FirstItem)
        : throw new FormatException($"[{present}]はItemTypeに変換できません");
}
