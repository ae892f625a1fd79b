using Vivevu.Rules;
using Vivevu.Server.Api;
using Vivevu.Server.Missions;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Garden;

/// <summary>The rules of plant care: growth, rest time and withering.</summary>
public sealed class Gardener(GameTables tables)
{
    public const int CaresADay = 8;
    public const int Water = 1;

    private const long RestTime = 3600;
    private const long DroopsAfter = 2 * 86400;
    private const long WithersAfter = 4 * 86400;

    // Percent.
    private const int GreatSuccess = 10;
    private const int Spread = 20;
    private const int PatternChance = 30;
    private const int Colours = 5;

    [Flags]
    public enum Change
    {
        None = 0,
        Grew = 1,
        GreatSuccess = 2,
        Mutated = 4,
    }

    public enum State
    {
        Empty = 0,
        Alive = 1,
        Withered = 2,
    }

    public static State StateOf(Plant plant, long now)
        => plant.IsEmpty ? State.Empty : now - plant.CaredAt >= WithersAfter ? State.Withered : State.Alive;

    public static bool IsDrooping(Plant plant, long now) => now - plant.CaredAt >= DroopsAfter;

    public static bool IsTired(Plant plant, int day) => plant.CareDay == day && plant.CaresToday >= CaresADay;

    /// <summary>Cares for a plant with one item; changes nothing when care isn't possible now.</summary>
    public Change Care(Account account, Plant plant, int item, ServerTime time, Random random)
    {
        var now = time.Seconds;

        if (StateOf(plant, now) != State.Alive || now < plant.RestsUntil || IsTired(plant, time.Day)
            || !tables.Item.dataGoldfish.TryGetValue(item, out var food))
            return Change.None;

        // Water never runs out.
        if (item != Water && !account.Items.Take(PresentType.ItemGoldfishBuild, item, 1))
            return Change.None;

        var change = Change.Grew;
        var percent = 100 - Spread + random.Next((2 * Spread) + 1);

        if (random.Next(100) < GreatSuccess)
        {
            percent *= 2;
            change |= Change.GreatSuccess;
        }

        var wasGrown = plant.IsGrown;
        plant.Size += food.size_value * percent / 100;
        plant.Gloss += food.gloss_value * percent / 100;
        plant.Color += food.color_value * percent / 100;
        plant.Voice += food.voice_value * percent / 100;
        plant.Eye += food.eyes_value * percent / 100;

        if (!wasGrown && plant.IsGrown)
        {
            ChooseBreed(plant, random);
            change |= Change.Mutated;
            account.Garden.Kinds.TryAdd(PlantGarden.KindOf(plant.Breed, plant.BodyColor), true);
            account.Counters.Reach(MissionGoal.GrowBreeds, account.Garden.Kinds.Count);
        }

        plant.CaredAt = now;
        plant.RestsUntil = now + RestTime;
        plant.CaresToday = plant.CareDay == time.Day ? plant.CaresToday + 1 : 1;
        plant.CareDay = time.Day;
        account.Counters.Add(MissionGoal.CareForPlant);
        return change;
    }

    /// <summary>Picks the breed. The highest stat gives its own breed more often than not.</summary>
    private static void ChooseBreed(Plant plant, Random random)
    {
        int[] gifts = [plant.Gloss, plant.Color, plant.Voice, plant.Eye];
        var leading = 1 + Array.IndexOf(gifts, gifts.Max());

        plant.Breed = random.Next(100) switch
        {
            < 25 => 0,
            < 75 => leading,
            _ => 1 + random.Next(gifts.Length),
        };

        plant.BodyColor = random.Next(Colours);

        for (var layer = 0; layer < plant.Pattern.Length; layer++)
            plant.Pattern[layer] = random.Next(100) < PatternChance ? 1 + random.Next(Colours) : 0;
    }
}
