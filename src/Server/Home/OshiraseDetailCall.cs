/*
 * Looks up one notice by the id in the request, which also marks it as read, and returns it as
 * JSON inside a string.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Home;

/// <summary>One notice with its text.</summary>
public sealed class OshiraseDetailCall(Notices notices) : ICall
{
    public string Name => CallNames.OshiraseDetail;

    public Reply Answer(Request request)
    {
        // An unknown id ends in an exception with status 404, not in a refusal.
        var detail = notices.Detail(request.Int(HomeKey.NoticeId), request.Account, request.Time, request.Root)
            ?? throw new BadRequestException("There is no such notice.", 404);

        return Reply.Done(new JsonObject { [HomeKey.Result] = detail.ToJsonString() });
    }
}
