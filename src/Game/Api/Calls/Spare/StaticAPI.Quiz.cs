using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>The server's side of the quiz. The quiz screen does without it: it asks from the table and counts in memory.</summary>
public static partial class StaticAPI
{
    public static IEnumerator IEGetQuestionList(Node tgt, Action<Dictionary<string, object?>>? endAction = null)
        => Strict(tgt, Urls.api_quiz_get_list, [], reply =>
        {
            QuizQuestionData.SetQuestionIds(DataOf(reply).Records(ReplyKey.List));
            return DataOf(reply);
        }, endAction);

    public static IEnumerator IEGetQuizData(Node tgt, Action<Dictionary<string, object?>>? endAction = null)
        => Strict(tgt, Urls.api_quiz_get_data, [], reply =>
        {
            UserData.SetQuizData(DataOf(reply));
            return DataOf(reply);
        }, endAction);

    /// <summary>Reports how far the player has come. Our server refuses it.</summary>
    public static IEnumerator IEQuizUpdate(
        Node tgt, int level, string user_answer, int step, Action<Dictionary<string, object?>>? endAction = null)
    {
        var values = new Values
        {
            { QuizKey.Answer, user_answer },
            { QuizKey.Step, step },
            { QuizKey.Level, level },
        };

        return Strict(tgt, Urls.api_quiz_update, values, DataOf, endAction);
    }
}
