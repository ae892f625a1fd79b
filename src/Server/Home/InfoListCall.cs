using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Home;

/// <summary>The address of the notice page alone.</summary>
public sealed class InfoListCall(Notices notices) : ICall
{
    public string Name => CallNames.InfoList;

    public Reply Answer(Request request) => Reply.Done(notices.Page(request.Root, request.Account.CreatedAt));
}
