/*
 * Writes one page per breed with a mark for each colour: 0 not grown, 1 known, 2 new.
 * Gardener.Care adds a kind as new, and listing it here clears that flag, so the call changes the
 * account although it reads like a query.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Garden;

/// <summary>The plant encyclopedia: each breed in each colour. A new entry is marked as new once.</summary>
public sealed class ZukanKingyoListCall : ICall
{
    private const int Unknown = 0;
    private const int Known = 1;
    private const int New = 2;

    public string Name => CallNames.ZukanKingyoList;

    public Reply Answer(Request request)
    {
        var kinds = request.Account.Garden.Kinds;
        var book = new JsonArray();

        for (var breed = 0; breed < GardenRules.Breeds; breed++)
        {
            var page = new JsonObject();

            for (var colour = 0; colour < GardenRules.Colours; colour++)
            {
                var kind = PlantGarden.KindOf(breed, colour);
                // Colours are counted from 1 in the reply, so colour 0 gets the key that ends in
                // 1.
                page[GardenKey.Colour + (colour + 1).ToString(CultureInfo.InvariantCulture)] = !kinds.TryGetValue(kind, out var isNew)
                    ? Unknown
                    : isNew ? New : Known;

                // A missing kind leaves isNew false, so this never adds one.
                if (isNew)
                    kinds[kind] = false;
            }

            book.Add(page);
        }

        return Reply.Done(new JsonObject { [ReplyKey.List] = book });
    }
}
