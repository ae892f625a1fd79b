/*
 * Runs a mix from its start to its collection. Start checks the slot, the recipe and the stock,
 * takes the ingredients and stores a Pot with its end time; Collect later reads that Pot, empties
 * the slot and hands the result to Rewards. A slot whose recipe is 0 is empty. No timer runs: a
 * mix is done once the clock reaches its end.
 */
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.MixingShop;

/// <summary>The rules of mixing: what unlocks a recipe, what a mix costs, and when it is done.</summary>
public sealed class Mixer(GameTables tables, Rewards rewards)
{
    private const int ByRank = 1;
    private const int ByStage = 2;
    private const int ByMission = 3;

    /// <summary>
    /// The mission must have been claimed, not just finished, and only claims in the lasting tally
    /// count. A recipe with another way of opening is open from the start.
    /// </summary>
    public bool IsOpen(RecipeRow recipe, Account account) => recipe.OpenedBy switch
    {
        ByRank => tables.Ranks.RankAt(account.RankExp) >= recipe.OpenedAt,
        ByStage => account.Stages.Cleared.ContainsKey(recipe.OpenedAt),
        ByMission => account.Counters.Ever.Claimed.Contains(recipe.OpenedAt),
        _ => true,
    };

    /// <summary>Takes the materials and a peach and starts a mix, or changes nothing.</summary>
    public bool Start(Account account, int pot, int recipeId, int peach, long now)
    {
        if (!account.Mixing.Has(pot) || account.Mixing[pot].Recipe != 0
            || !tables.Recipes.TryGetValue(recipeId, out var recipe) || !IsOpen(recipe, account))
            return false;

        var items = account.Items;

        // Everything is checked before anything is taken, so a missing material can't cost the
        // player the peach.
        if (items.Count(PresentType.ItemPeach, peach) < 1
            || recipe.Materials.Any(material => items.Count(PresentType.ItemMaterial, material.Id) < material.Count))
            return false;

        items.Take(PresentType.ItemPeach, peach, 1);

        foreach (var (id, count) in recipe.Materials)
            items.Take(PresentType.ItemMaterial, id, count);

        account.Mixing[pot] = new Pot(recipeId, now, now + recipe.SecondsWith(peach), peach);
        account.Counters.Add(MissionGoal.Mix);
        // Counts with a target have their own key, so the general count above needs its own call.
        account.Counters.Add(MissionGoal.StartMix, target: recipeId);
        return true;
    }

    /// <summary>Gives the result of a finished mix and empties its slot.</summary>
    public bool Collect(Account account, int pot, ServerTime time)
    {
        if (!account.Mixing.Has(pot) || account.Mixing[pot] is not { Recipe: not 0 } mix || time.Seconds < mix.End)
            return false;

        var recipe = tables.Recipes[mix.Recipe];
        // The Pot was copied into mix above, so the slot can be cleared before the reward is
        // given.
        account.Mixing[pot] = default;
        rewards.Give(account, new Reward(recipe.ItemType, recipe.ItemId, 1), time, place: Place.Gokuraku);
        account.Counters.Add(MissionGoal.CollectMix, target: recipe.Id);
        return true;
    }
}
