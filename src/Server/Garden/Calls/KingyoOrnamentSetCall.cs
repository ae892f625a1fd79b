/*
 * Moves a decoration from the player's items into a slot of a plant and notes when it was placed.
 */
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Garden;

/// <summary>Places a decoration beside a plant. The one that it replaces is lost.</summary>
public sealed class KingyoOrnamentSetCall : ICall
{
    public string Name => CallNames.KingyoOrnamentSet;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        // The request counts slots from 1, the arrays from 0.
        var slot = request.Int(GardenKey.Slot) - 1;
        var item = request.Int(ItemKey.Id);

        // Take comes last since it uses up the item: a wrong slot or plant ends the check before
        // it.
        if (slot is < 0 or >= GardenRules.OrnamentSlots
            || account.Garden.Find(request.Long(GardenKey.Plant)) is not { } plant
            || !account.Items.Take(PresentType.ItemGoldfishDeco, item, 1))
            return Reply.Refuse(PlantCode.NotPossible);

        plant.OrnamentIds[slot] = item;
        plant.OrnamentDates[slot] = request.Now;
        account.Counters.Add(MissionGoal.PlaceOrnament);
        return Reply.Done();
    }
}
