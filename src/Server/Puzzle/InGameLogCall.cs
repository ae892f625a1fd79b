using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Puzzle;

/// <summary>
/// a log must never make a play fail.
/// a play must never suffer from one.
/// </summary>
public sealed class InGameLogCall : ICall
{
    public string Name => CallNames.InGameLog;

    public Reply Answer(Request request) => Reply.Done();
}
