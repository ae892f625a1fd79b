/*
 * Writes one row for each peach on the player's tree, with its step worked out for the time of the
 * request.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.MixingShop;

/// <summary>The peaches on the player's tree; the data itself is the list.</summary>
public sealed class GokuPeachListCall : ICall
{
    public string Name => CallNames.GokuPeachList;

    public Reply Answer(Request request)
    {
        var tree = request.Account.Peaches;
        // This has to come before the list is read, so that peaches it plants are in this reply.
        tree.PlantOnce(request.Now, request.Random);

        return Reply.Done(new JsonArray([.. tree.Peaches.Select(peach => new JsonObject
        {
            [MixingKey.Id] = peach.Id,
            [MixingKey.Step] = peach.StepAt(request.Now),
            [MixingKey.PeachType] = peach.Grade,
            [MixingKey.PeachCount] = 1,
        })]));
    }
}
