/*
 * Refills the mixing pots through server calls and counts the recipes begun. Run picks what is
 * ripe, then hands each free pot to Start. Growing is asked about each material, so only what it
 * reports as spare goes into a pot. The counts in Made steer both the next choice and Wishes.
 */
using Vivevu.Rules;
using Vivevu.Rules.Wire;
using Vivevu.Server.MixingShop;
using Vivevu.Server.Tables;

namespace Vivevu.Tests.Economy;

/// <summary>Picks peaches and keeps the pots busy, with the recipe that was made least often and the most plentiful peach.</summary>
public sealed class Mixing(ModelClient client, Growing growing)
{
    /// <summary>How often each recipe was begun.</summary>
    public Dictionary<int, int> Made { get; } = [];

    public void Run()
    {
        var account = client.Account;
        client.Do(CallNames.GokuPeachList);

        foreach (var peach in account.Peaches.Peaches.Where(peach => peach.StepAt(client.Time.Seconds) == Peach.Ripe).ToList())
            client.Do(CallNames.GokuPeachGet, new() { [MixingKey.Peach] = peach.Id });

        for (var pot = 1; pot <= account.Mixing.Count; pot++)
        {
            // Pots are numbered from 1, and recipe 0 marks an empty one. A pot in use is refilled
            // only if the server grants the delete call; a refusal leaves it for a later run.
            if (account.Mixing[pot].Recipe == 0 || client.Try(CallNames.UserPreparationDelete, new() { [MixingKey.Slot] = pot }))
                Start(pot);
        }
    }

    private void Start(int pot)
    {
        var peaches = client.Account.Items.List(PresentType.ItemPeach).Where(item => item.Stack.Count > 0);
        var peach = peaches.OrderBy(item => item.Stack.Count).LastOrDefault().Id;

        // A recipe never made counts as 0, and on a tie MinBy keeps the earlier one: with counts
        // 2, 0, 0 the second is begun. Without any peach the default above gives Id 0.
        if (peach == 0 || client.Tables.Recipes.Values.Where(CanMake).MinBy(recipe => Made.GetValueOrDefault(recipe.Id)) is not { } recipe)
            return;

        client.Do(CallNames.UserPreparationUpdate, new()
        {
            [MixingKey.Slot] = pot,
            [MixingKey.Recipe] = recipe.Id,
            [MixingKey.PeachLevel] = peach,
        });

        // Do throws on a refusal, so only mixes that were really begun are counted.
        Made[recipe.Id] = Made.GetValueOrDefault(recipe.Id) + 1;
    }

    /// <summary>The materials that the first open recipe misses which was never made.</summary>
    public IEnumerable<Thing> Wishes() => client.Tables.Recipes.Values
        .Where(recipe => IsOpen(recipe) && !Made.ContainsKey(recipe.Id)).Take(1)
        .SelectMany(recipe => recipe.Materials)
        .Where(material => !CanSpare(material))
        .Select(material => new Thing(PresentType.ItemMaterial, material.Id));

    private bool IsOpen(RecipeRow recipe) => client.Server.Get<Mixer>().IsOpen(recipe, client.Account);

    private bool CanMake(RecipeRow recipe) => IsOpen(recipe) && recipe.Materials.All(CanSpare);

    private bool CanSpare((int Id, int Count) material)
        => growing.Spare(new Thing(PresentType.ItemMaterial, material.Id)) >= material.Count;
}
