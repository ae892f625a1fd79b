/*
 * Answers with whatever EventReport writes for the request, and has no refusal of its own.
 */
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Events;

public sealed class IventListCall(EventReport report) : ICall
{
    public string Name => CallNames.IventList;

    public Reply Answer(Request request) => Reply.Done(report.Write(request));
}
