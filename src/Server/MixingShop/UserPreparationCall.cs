using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.MixingShop;

/// <summary>Lists all three mixing slots, also the empty ones and the one that isn't bought yet.</summary>
public sealed class UserPreparationCall(GameTables tables) : ICall
{
    public string Name => CallNames.UserPreparation;

    public Reply Answer(Request request)
        => Reply.Done(
            new JsonObject { [ReplyKey.List] = new JsonArray([.. request.Account.Mixing.Pots.Select((pot, i) => Write(i + 1, pot))]) });

    private JsonObject Write(int place, Pot pot)
    {
        var recipe = tables.Recipes.GetValueOrDefault(pot.Recipe);

        return new JsonObject
        {
            [MixingKey.Slot] = place,
            [MixingKey.Recipe] = pot.Recipe,
            [ItemKey.Type] = (int)(recipe?.ItemType ?? 0),
            [ItemKey.Id] = recipe?.ItemId ?? 0,
            [MixingKey.Start] = pot.Start,
            [MixingKey.End] = pot.End,
            [MixingKey.PeachLevel] = pot.Peach,
        };
    }
}
