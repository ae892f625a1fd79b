/*
 * Serves two requests on a unit's mission tree: looking at it, and claiming a mission first when
 * the mode is 2. Both end in the same reply with the states sorted by mission id, so a claim that
 * MissionTrees turns down shows only as an unchanged state, not as a refusal.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Units;

/// <summary>Reports a unit's progress in its mission tree, and gives the reward of a mission.</summary>
public sealed class MissionTreeCall(MissionTrees trees) : ICall
{
    private const int Claim = 2;

    public string Name => CallNames.MissionTree;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        var unit = account.Units.Find(request.Long(UnitKey.UnitId)) ?? throw new BadRequestException("The player has no such unit.", 404);

        if (request.Int(GrowthKey.Mode) == Claim)
            trees.Claim(account, unit, request.Int(GrowthKey.Mission), request.Now);

        // The tree is judged after the claim, so the reply already has a mission claimed just now
        // as claimed.
        return Reply.Done(new JsonObject
        {
            [GrowthKey.States] = new JsonArray([.. trees.Judge(account, unit).OrderBy(entry => entry.Key).Select(entry => new JsonObject
            {
                [GrowthKey.Mission] = entry.Key,
                [GrowthKey.State] = entry.Value,
            })]),
        });
    }
}
