using Vivevu.Rules.Features;

namespace Vivevu.Server.Garden;

/// <summary>What a plant becomes. Its diet decides the breed; colour and spots are luck.</summary>
public static class Breeding
{
    private const int Plain = 0;
    private const int Lionhead = 4;

    // How many of one treat make its breed, and how many of each make the rarest.
    private const int Favourite = 2;
    private const int Balanced = 3;

    // Percent.
    private const int SpotChance = 30;
    private const int MutationByWater = 6;
    private const int MutationByTreat = 20;

    private static readonly (CareItem Treat, int Breed)[] diets = [(CareItem.Sake, 1), (CareItem.Feed, 2), (CareItem.Manure, 3)];

    // The later colours are the rarer ones.
    private static readonly int[] colourLots = [0, 0, 0, 1, 1, 1, 2, 2, 3, 3, 4];

    public static int BreedOf(Plant plant)
    {
        var favourite = diets.MaxBy(Count);
        return diets.Min(Count) >= Balanced ? Lionhead : Count(favourite) >= Favourite ? favourite.Breed : Plain;

        int Count((CareItem Treat, int) diet) => plant.Diet.GetValueOrDefault(diet.Treat);
    }

    /// <summary>Gives a fry its grown looks. A colour that the player has grown before is drawn once more.</summary>
    public static void Bloom(Plant plant, PlantGarden garden, Random random)
    {
        plant.Breed = BreedOf(plant);
        plant.BodyColor = DrawColour(random);

        if (garden.Kinds.ContainsKey(PlantGarden.KindOf(plant.Breed, plant.BodyColor)))
            plant.BodyColor = DrawColour(random);

        DrawSpots(plant, random);
    }

    public static void DrawSpots(Plant plant, Random random)
    {
        for (var layer = 0; layer < plant.Pattern.Length; layer++)
            plant.Pattern[layer] = random.Next(100) < SpotChance ? 1 + random.Next(GardenRules.PatternColours) : 0;
    }

    /// <summary>Now and then a grown plant changes: into the breed of its diet, or else its colour or a spot.</summary>
    public static bool Mutate(Plant plant, CareItem item, Random random)
    {
        if (random.Next(100) >= (item == CareItem.Water ? MutationByWater : MutationByTreat))
            return false;

        if (BreedOf(plant) is var breed and not Plain && breed != plant.Breed)
        {
            plant.Breed = breed;
        }
        else if (random.Next(2) == 0)
        {
            plant.BodyColor = (plant.BodyColor + random.Next(1, GardenRules.Colours)) % GardenRules.Colours;
        }
        else
        {
            var layer = random.Next(plant.Pattern.Length);
            plant.Pattern[layer] = (plant.Pattern[layer] % GardenRules.PatternColours) + 1;
        }

        return true;
    }

    private static int DrawColour(Random random) => colourLots[random.Next(colourLots.Length)];
}
