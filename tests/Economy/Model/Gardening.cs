/*
 * Runs the model player's daily round of the garden: it asks for visitors, visits a few friends
 * and then tends each plant. Run sends the requests in a fixed order for each plant, from planting
 * and recovery to care, contest and decoration, and each step looks at the plant's state as the
 * earlier ones left it. Recover, FoodFor and Decorate choose what a request contains.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Garden;

namespace Vivevu.Tests.Economy;

/// <summary>The model player's garden: visits, care, contests and decorations.</summary>
public sealed class Gardening(ModelClient client)
{
    private const int VisitsADay = 5;
    private const int AskForVisitors = 2;
    private const int Revive = 0, Compost = 1;

    // From this worth on a contest's prize includes a decoration.
    private const int ShowWorth = 5000;

    private static readonly CareItem[] treats = [CareItem.Sake, CareItem.Manure, CareItem.Feed];

    public void Run()
    {
        client.Try(CallNames.KingyoStatus, new() { [GardenKey.Mode] = AskForVisitors });

        foreach (var friend in client.Account.Friends.Friends.Keys.Take(VisitsADay))
            client.Try(CallNames.KingyoFriendPara, new() { [GardenKey.FriendUser] = friend });

        foreach (var plant in client.Account.Garden.Plants)
        {
            if (plant.IsEmpty)
                client.Try(CallNames.KingyoAdd, For(plant));

            if (Gardener.StateOf(plant, client.Time.Seconds) == Gardener.State.Withered)
                Recover(plant);

            if (Gardener.TakesCare(plant, client.Time))
                client.Do(CallNames.KingyoWater, For(plant, ItemKey.Id, (int)FoodFor(plant)));

            if (plant.IsGrown && plant.Worth >= ShowWorth)
                client.Do(CallNames.KingyoContest, For(plant));

            Decorate(plant);
        }
    }

    private static JsonObject For(Plant plant) => new() { [GardenKey.Plant] = plant.Id };

    private static JsonObject For(Plant plant, string key, int value) => new() { [GardenKey.Plant] = plant.Id, [key] = value };

    private void Recover(Plant plant)
    {
        // Only a grown plant is worth a try at revival. A young one, or one whose revival is
        // refused, becomes compost.
        if (!plant.IsGrown || !client.Try(CallNames.KingyoRecover, For(plant, GardenKey.Mode, Revive)))
            client.Do(CallNames.KingyoRecover, For(plant, GardenKey.Mode, Compost));
    }

    private CareItem FoodFor(Plant plant)
    {
        var stocked = treats.Where(treat => client.Count(PresentType.ItemGoldfishBuild, (int)treat) > 0);
        // Adding the plant's id turns the order of the treats, so plants differ in what they get
        // first: a treat numbered 1 sorts as 0 for plant 2 but as 1 for plant 3. Without treats in
        // stock the plant gets water.
        return stocked.OrderBy(treat => ((int)treat + plant.Id) % treats.Length).FirstOrDefault(CareItem.Water);
    }

    // The strongest decoration in stock takes an empty place, or that of a weaker one.
    private void Decorate(Plant plant)
    {
        // Id 0 stands for an empty place or for nothing in stock, and has no row in the table.
        double Strength(int id) => id == 0 ? 0 : client.Tables.Item.dataGoldFishDecoration[id].persent;

        var stocked = client.Account.Items.List(PresentType.ItemGoldfishDeco).Where(item => item.Stack.Count > 0);
        // With nothing in stock the best is 0, whose strength can't exceed that of an empty place,
        // so no request is sent.
        var best = stocked.Select(item => item.Id).DefaultIfEmpty(0).MaxBy(Strength);
        var (slot, weakest) = plant.OrnamentIds.Index().MinBy(place => Strength(place.Item));

        if (Strength(best) > Strength(weakest))
        {
            var request = For(plant, ItemKey.Id, best);
            // The index counts from 0, the request's slots from 1.
            request[GardenKey.Slot] = slot + 1;
            client.Do(CallNames.KingyoOrnamentSet, request);
        }
    }
}
