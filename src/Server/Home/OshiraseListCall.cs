using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Home;

/// <summary>The list of notices. The game expects it as JSON inside a string.</summary>
public sealed class OshiraseListCall(Notices notices) : ICall
{
    public string Name => CallNames.OshiraseList;

    public Reply Answer(Request request)
        => Reply.Done(new JsonObject { [HomeKey.Result] = notices.List(request.Account, request.Time, request.Root).ToJsonString() });
}
