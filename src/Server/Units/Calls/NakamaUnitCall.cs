/*
 * Puts a unit into one of the party's places, 0 to 2. Choose stores the new party only when all
 * checks pass, and Answer turns its result into a reply.
 */
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Units;

/// <summary>Chooses the partner or a sub unit.</summary>
public sealed class NakamaUnitCall : ICall
{
    public string Name => CallNames.NakamaUnit;

    public Reply Answer(Request request)
        => Choose(request.Account.Units, request.Int(UnitKey.Target), request.Long(UnitKey.UnitId))
            ? Reply.Done()
            : Reply.Refuse(PartyCode.NotPossible);

    public static bool Choose(Roster units, int place, long id)
    {
        // Id 0 skips the roster lookup and goes straight to Party.With, whose null refuses the
        // choice.
        if (place is < 0 or > 2 || (id != 0 && units.Find(id) is null) || units.Party.With(place, id) is not { } party)
            return false;

        units.Party = party;
        return true;
    }
}
