using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Player;

public sealed class UserDataCall(PlayerReport report) : ICall
{
    public string Name => CallNames.UserData;

    public Reply Answer(Request request)
        => Reply.Done(new JsonObject { [MyPageKey.UserData] = report.Full(request.Account, request.Time) });
}
