using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Quiz;

/// <summary>A player's place in the quiz. It begins anew with each start of the game, so for the server nobody has begun.</summary>
public sealed class QuizDataCall : ICall
{
    public string Name => CallNames.QuizData;

    public Reply Answer(Request request) => Reply.Done(new JsonObject { [QuizKey.Step] = 0, [QuizKey.Level] = 0 });
}
