/*
 * Sets or clears one of two marks on an owned unit, chosen by the mode of the request: 0 for the
 * new mark, 1 for the protection. A flag of 0 clears the mark and another number sets it. An
 * unknown unit or mode is refused without a change.
 */
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Units;

/// <summary>Takes the mark of a new unit away, or protects a unit from being exchanged.</summary>
public sealed class UnitNewFlagCall : ICall
{
    private const int NewMark = 0;
    private const int Protection = 1;

    public string Name => CallNames.UnitNewFlag;

    public Reply Answer(Request request)
    {
        var flag = request.Int(UnitKey.Flag) != 0;

        if (request.Account.Units.Find(request.Long(UnitKey.UnitId)) is not { } unit)
            return Reply.Refuse(UnitCode.NotPossible);

        switch (request.Int(UnitKey.Mode))
        {
            case NewMark:
                unit.IsNew = flag;
                break;
            case Protection:
                // While this is set, CharaToItemCall refuses a request that includes the unit.
                unit.IsProtected = flag;
                break;
            default:
                return Reply.Refuse(UnitCode.NotPossible);
        }

        return Reply.Done();
    }
}
