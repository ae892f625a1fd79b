namespace Vivevu.Rules.Wire;

/// <summary>The quiz's questions, and how far a player has come in it.</summary>
public static class QuizKey
{
    public const string Question = "question_id";
    public const string Step = "user_step";
    public const string Level = "user_level";
    public const string Answer = "user_answer";
}
