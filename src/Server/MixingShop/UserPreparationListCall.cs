using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.MixingShop;

/// <summary>Lists all recipes, and whether the shop has something to collect.</summary>
public sealed class UserPreparationListCall(GameTables tables, Mixer mixer) : ICall
{
    public string Name => CallNames.UserPreparationList;

    public Reply Answer(Request request)
    {
        request.Account.Peaches.PlantOnce(request.Now, request.Random);
        return Reply.Done(Write(request));
    }

    private JsonObject Write(Request request) => new()
    {
        [MixingKey.PeachNotice] = request.Account.Peaches.HasRipe(request.Now) ? 1 : 0,
        [MixingKey.MixNotice] = request.Account.Mixing.HasFinished(request.Now) ? 1 : 0,
        [ReplyKey.List] = new JsonArray([.. tables.Recipes.Values.Select(recipe => new JsonObject
        {
            [MixingKey.Id] = recipe.Id,
            [ItemKey.Type] = (int)recipe.ItemType,
            [ItemKey.Id] = recipe.ItemId,
            [MixingKey.Material1] = recipe.MaterialIds.ElementAtOrDefault(0),
            [MixingKey.Amount1] = recipe.MaterialCounts.ElementAtOrDefault(0),
            [MixingKey.Material2] = recipe.MaterialIds.ElementAtOrDefault(1),
            [MixingKey.Amount2] = recipe.MaterialCounts.ElementAtOrDefault(1),
            [MixingKey.Material3] = recipe.MaterialIds.ElementAtOrDefault(2),
            [MixingKey.Amount3] = recipe.MaterialCounts.ElementAtOrDefault(2),
            [MixingKey.Material4] = recipe.MaterialIds.ElementAtOrDefault(3),
            [MixingKey.Amount4] = recipe.MaterialCounts.ElementAtOrDefault(3),
            [MixingKey.IsOpen] = mixer.IsOpen(recipe, request.Account) ? 1 : 0,
            [MixingKey.OpenedBy] = recipe.OpenedBy,
            [MixingKey.OpenedAt] = recipe.OpenedAt,

            // The game reads the times in this order.
            [MixingKey.Time1] = recipe.SecondsWith(peach: 2),
            [MixingKey.Time2] = recipe.SecondsWith(peach: 3),
            [MixingKey.Time3] = recipe.SecondsWith(peach: 1),
        })]),
    };
}
