using Vivevu.Assets;
using Vivevu.Rules.Features;

namespace Vivevu.Garden;

/// <summary>Names and pictures of the kinds of plant. A breed that isn't known counts as the plain one.</summary>
public static class GoldFishResourceManager
{
    private static readonly string[] names = ["金魚草", "江戸錦", "出目金", "ガチ蘭鋳", "オランダ獅子頭"];

    public static int BreedOf(int improvement) => improvement is > 0 and < GardenRules.Breeds ? improvement : 0;

    public static string GetName(int improvement) => names[BreedOf(improvement)];

    /// <summary>A kind's portrait; the names of its moving parts begin with it.</summary>
    public static string GetBodyColor(int improvement, int colour)
    {
        var name = $"goldfish_body_{BreedOf(improvement)}_{Math.Clamp(colour, 0, GardenRules.Colours - 1)}";
        ShippedPictures.Use(name);
        return name;
    }

    /// <summary>The spots of a layer, from 0; none for a colour below 1.</summary>
    public static string? GetPatternColor(int improvement, int layer, int colour)
        => colour < 1 ? null : $"goldfish_pattern_{layer}_{BreedOf(improvement)}_{Math.Min(colour, GardenRules.PatternColours)}";
}
