using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Units;

/// <summary>Hands over what a mission asks for. The game names one of the items, the mission asks for all of its own.</summary>
public sealed class MissionTreeItemUseCall(MissionTrees trees) : ICall
{
    public string Name => CallNames.MissionTreeItemUse;

    public Reply Answer(Request request)
    {
        if (request.Account.Units.Find(request.Long(UnitKey.UnitId)) is { } unit)
            trees.HandOver(request.Account, unit, request.Int(GrowthKey.ItemMission));

        return Reply.Done();
    }
}
