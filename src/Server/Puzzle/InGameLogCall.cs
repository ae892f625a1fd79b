using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Puzzle;

/// <summary>
/// A turn's report. Reports overtake each other and come late, so all that they tell counts only with the result;
/// a play must never suffer from one.
/// </summary>
public sealed class InGameLogCall : ICall
{
    public string Name => CallNames.InGameLog;

    public Reply Answer(Request request) => Reply.Done();
}
