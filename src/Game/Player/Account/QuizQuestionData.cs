using Vivevu.Api;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;

namespace Vivevu.Player;

/// <summary>
/// How far the quiz has come. It outlives the scene, so that the player can leave and go on, and lasts until the game ends.
/// </summary>
public static class QuizQuestionData
{
    public const int Questions = 3;

    /// <summary>The question that was set last.</summary>
    public static QuizTable.Param? Question { get; private set; }

    /// <summary>The questions that were set so far, in their order.</summary>
    public static List<int> quest_ids { get; } = [];

    /// <summary>The questions that the server has listed. The quiz itself asks from the table.</summary>
    public static List<int> QuestionIds { get; } = [];

    public static int questnumber => quest_ids.Count;

    public static int questlevel => Question?.level ?? 0;

    /// <summary>A question is set and not answered yet.</summary>
    public static bool startflag { get; private set; }

    public static int correct_count { get; private set; }

    /// <summary>The closing message was shown.</summary>
    public static bool get_reward { get; private set; }

    /// <summary>The player has left in the middle of the quiz.</summary>
    public static bool IsUnfinished => questnumber > 0 && !get_reward;

    /// <summary>Sets the next question; false, with nothing changed, if the table lacks it.</summary>
    public static bool SetQuestion(int quest_id, int level)
    {
        if (QuizTableManager.instance!.GetQuestion(quest_id, level) is not { } question)
        {
            Faults.Warn("Quizデータ取得失敗！");
            return false;
        }

        (Question, startflag) = (question, true);
        quest_ids.Add(quest_id);
        return true;
    }

    /// <summary>Adds the rows of a reply to those of earlier ones.</summary>
    public static void SetQuestionIds(IEnumerable<Dictionary<string, object?>> list)
        => QuestionIds.AddRange([.. list.Select(row => row.Int(QuizKey.Question))]);

    public static void QuestionEnd() => startflag = false;

    public static void AddCorrectCount() => correct_count++;

    public static void GetReward() => get_reward = true;

    public static void Forget()
    {
        quest_ids.Clear();
        QuestionIds.Clear();
        (Question, startflag, correct_count, get_reward) = (null, false, 0, false);
    }
}
