using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Puzzle;

/// <summary>
/// The log of one turn. Logs can arrive late and out of order, so only the result counts;
/// a log must never make a play fail.
/// </summary>
public sealed class InGameLogCall : ICall
{
    public string Name => CallNames.InGameLog;

    public Reply Answer(Request request) => Reply.Done();
}
