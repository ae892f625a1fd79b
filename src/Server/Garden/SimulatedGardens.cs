using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Garden;

/// <summary>The gardens of the simulated players, and their visits. Both follow from their ids and the clock; nothing is stored.</summary>
public sealed class SimulatedGardens(GameTables tables)
{
    private const int GrowthADay = 170;
    private const int RanksAnOrnament = 8;

    private static readonly long betweenVisits = ServerTime.Hours(55);
    private static readonly long visitsKept = ServerTime.Days(7);

    /// <summary>The plant of a simulated player. It grows day by day; at full size it goes to a contest, and another begins.</summary>
    public Plant? PlantOf(long id, long createdAt, long now)
    {
        if (!tables.SimulatedPlayers.TryGetValue(id, out var row))
            return null;

        var growth = row.Plant.Size + (Math.Max(0, now - createdAt) * GrowthADay / ServerTime.Days(1));
        var generation = (int)(growth / GardenRules.StatMax);
        var random = new Random((int)id + (generation * 1000));
        var plant = new Plant { Id = 1 };
        plant.Sow(now);
        plant.Size = (int)(growth % GardenRules.StatMax);
        plant.PlantedAt = now - ServerTime.Days(plant.Size / GrowthADay);
        (plant.Gloss, plant.Color, plant.Voice, plant.Eye) = (Stat(), Stat(), Stat(), Stat());
        plant.Breed = (row.Plant.Improvement + generation) % GardenRules.Breeds;
        plant.BodyColor = (row.Plant.MutationColor + (generation * 2)) % GardenRules.Colours;
        Breeding.DrawSpots(plant, random);

        int[] ornaments = [.. tables.Item.dataGoldFishDecoration.Keys];
        random.Shuffle(ornaments);
        ornaments.AsSpan(0, Math.Min(1 + (row.FriendRank / RanksAnOrnament), GardenRules.OrnamentSlots)).CopyTo(plant.OrnamentIds);
        return plant;

        int Stat() => plant.Size * random.Next(40, 100) / 100;
    }

    /// <summary>Notes the visits that simulated friends have paid since the last time: each comes every two or three days.</summary>
    public void SettleVisits(Account account, long now)
    {
        var garden = account.Garden;

        foreach (var (id, friendsSince) in account.Friends.Friends)
        {
            if (!tables.SimulatedPlayers.TryGetValue(id, out var row))
                continue;

            var since = Math.Max(Math.Max(garden.VisitorsUntil, friendsSince), now - visitsKept);

            for (var visit = now - ((now + (id * 31_337)) % betweenVisits); visit > since; visit -= betweenVisits)
                garden.Welcome(id, row.FriendName, visit);
        }

        garden.VisitorsUntil = Math.Max(garden.VisitorsUntil, now);
    }
}
