using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Missions;

namespace Vivevu.Server.Puzzle;

public sealed class InGameStartCall : ICall
{
    public string Name => CallNames.InGameStart;

    public Reply Answer(Request request)
    {
        request.Account.Counters.Add(MissionGoal.TryStage);
        return Reply.Done(new JsonObject { [StageKey.PlayKey] = request.Account.Play.Begin(request.Int(StageKey.Mode)) });
    }
}
