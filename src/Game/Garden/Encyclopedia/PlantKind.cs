using Vivevu.Api;
using Vivevu.Rules.Wire;

namespace Vivevu.Garden;

/// <summary>An entry of the encyclopedia: a breed in a colour, and whether the player has grown it (1), or just has (2).</summary>
public sealed record PlantKind(int Breed, int Colour, int Status)
{
    private static readonly int[][] rareList = [[1, 2, 2, 2, 2], [2, 2, 3, 3, 3], [3, 3, 3, 3, 4], [4, 4, 4, 4, 4], [4, 4, 5, 5, 5]];

    public bool IsObtained => Status > 0;

    public bool IsNew => Status == 2;

    public int Stars => rareList.ElementAtOrDefault(Breed) is { } row && Colour < row.Length ? row[Colour] : 1;

    public static List<PlantKind> Read(List<object?> pages) =>
    [
        .. pages.OfType<Dictionary<string, object?>>().SelectMany((page, breed) => Enumerable.Range(0, page.Count)
            .Select(colour => new PlantKind(breed, colour, page.Int($"{GardenKey.Colour}{colour + 1}")))),
    ];
}
