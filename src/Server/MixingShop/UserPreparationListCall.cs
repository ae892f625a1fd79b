using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.MixingShop;

/// <summary>Lists all recipes, and whether the shop has something to collect.</summary>
public sealed class UserPreparationListCall(GameTables tables, Mixer mixer, ShopNotice notice) : ICall
{
    public string Name => CallNames.UserPreparationList;

    public Reply Answer(Request request)
    {
        request.Account.Peaches.PlantOnce(request.Now, request.Random);
        return Reply.Done(Write(request));
    }

    private JsonObject Write(Request request) => new()
    {
        [MixingKey.PeachNotice] = notice.HasRipePeach(request.Account, request.Now) ? 1 : 0,
        [MixingKey.MixNotice] = notice.HasFinishedMix(request.Account, request.Now) ? 1 : 0,
        [ReplyKey.List] = new JsonArray([.. tables.Recipes.Values.Select(recipe => new JsonObject
        {
            [MixingKey.Id] = recipe.Id,
            [ItemKey.Type] = (int)recipe.ItemType,
            [ItemKey.Id] = recipe.ItemId,
            [MixingKey.Material1] = recipe.Item1,
            [MixingKey.Amount1] = recipe.Num1,
            [MixingKey.Material2] = recipe.Item2,
            [MixingKey.Amount2] = recipe.Num2,
            [MixingKey.Material3] = recipe.Item3,
            [MixingKey.Amount3] = recipe.Num3,
            [MixingKey.Material4] = recipe.Item4,
            [MixingKey.Amount4] = recipe.Num4,
            [MixingKey.IsOpen] = mixer.IsOpen(recipe, request.Account) ? 1 : 0,
            [MixingKey.OpenedBy] = recipe.Jyoken,
            [MixingKey.OpenedAt] = recipe.JyokenCo,
            [MixingKey.Time1] = recipe.Time1,
            [MixingKey.Time2] = recipe.Time2,
            [MixingKey.Time3] = recipe.Time3,
        })]),
    };
}
