using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Garden;

/// <summary>The rules of plant care: growth, rest time and withering.</summary>
public sealed class Gardener(GameTables tables)
{
    public const int CaresADay = 8;

    private const long DroopsAfter = 2 * 86400;
    private const long WithersAfter = 4 * 86400;

    // Percent.
    private const int GreatSuccess = 10;
    private const int Spread = 20;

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
        => plant.IsEmpty ? State.Empty : TimeAlone(plant, now) >= WithersAfter ? State.Withered : State.Alive;

    public static bool IsDrooping(Plant plant, long now) => TimeAlone(plant, now) >= DroopsAfter;

    public static bool IsTired(Plant plant, int day) => plant.CareDay == day && plant.CaresToday >= CaresADay;

    public static bool TakesCare(Plant plant, ServerTime time)
        => StateOf(plant, time.Seconds) == State.Alive && time.Seconds >= plant.RestsUntil && !IsTired(plant, time.Day);

    /// <summary>Whether there is something to do: a gift waits, or a plant takes care or has withered.</summary>
    public static bool WantsAttention(PlantGarden garden, ServerTime time)
        => garden.Guests.Count > 0
        || garden.Plants.Exists(plant => TakesCare(plant, time) || StateOf(plant, time.Seconds) == State.Withered);

    /// <summary>Cares for a plant with one item; changes nothing when care isn't possible now.</summary>
    public Change Care(Account account, Plant plant, CareItem item, ServerTime time, Random random)
    {
        if (!TakesCare(plant, time) || !tables.Item.dataGoldfish.TryGetValue((int)item, out var food))
            return Change.None;

        // Water never runs out.
        if (item != CareItem.Water && !account.Items.Take(PresentType.ItemGoldfishBuild, (int)item, 1))
            return Change.None;

        var change = Change.Grew;
        var percent = 100 - Spread + random.Next((2 * Spread) + 1);

        if (random.Next(100) < GreatSuccess)
        {
            percent *= 2;
            change |= Change.GreatSuccess;
        }

        var wasGrown = plant.IsGrown;
        plant.Size = Raise(plant.Size, food.size_value);
        plant.Gloss = Raise(plant.Gloss, food.gloss_value);
        plant.Color = Raise(plant.Color, food.color_value);
        plant.Voice = Raise(plant.Voice, food.voice_value);
        plant.Eye = Raise(plant.Eye, food.eyes_value);
        plant.Diet[item] = plant.Diet.GetValueOrDefault(item) + 1;
        var blooms = plant.IsGrown && !wasGrown;

        if (blooms)
            Breeding.Bloom(plant, account.Garden, random);

        if (blooms || (wasGrown && Breeding.Mutate(plant, item, random)))
        {
            change |= Change.Mutated;
            account.Garden.Kinds.TryAdd(PlantGarden.KindOf(plant.Breed, plant.BodyColor), true);
            account.Counters.Reach(MissionGoal.GrowBreeds, account.Garden.Kinds.Count);
        }

        plant.CaredAt = time.Seconds;
        plant.RestsUntil = time.Seconds + RestTime(plant);
        plant.CaresToday = plant.CareDay == time.Day ? plant.CaresToday + 1 : 1;
        plant.CareDay = time.Day;
        account.Counters.Add(MissionGoal.CareForPlant);
        return change;

        int Raise(int stat, int by) => Math.Min(stat + (by * percent / 100), GardenRules.StatMax);
    }

    // The smallest rest only briefly, so that a new fry grows on its first day.
    private static long RestTime(Plant plant) => plant.IsGrown ? 3600 : plant.Size >= 300 ? 1500 : 300;

    // A fry sleeps until its first care: nobody finds a withered plant at their first visit.
    private static long TimeAlone(Plant plant, long now) => plant.Size == 0 ? 0 : now - plant.CaredAt;
}
