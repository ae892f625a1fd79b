using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Quiz;

/// <summary>Lists the numbers of the questions. Each level counts its own, so a number stands for one question of each.</summary>
public sealed class QuizListCall(GameTables tables) : ICall
{
    public string Name => CallNames.QuizList;

    public Reply Answer(Request request) => Reply.Done(new JsonObject
    {
        [ReplyKey.List] = new JsonArray([.. tables.Quiz.list
            .Select(question => question.quizId).Distinct()
            .Select(id => new JsonObject { [QuizKey.Question] = id })]),
    });
}
