using Vivevu.Engine;
using Vivevu.Rules.Tables;

namespace Vivevu.Quiz;

/// <summary>The buttons with which the player answers one question. It rises from below when it appears.</summary>
public abstract class AnswerPanel : Node
{
    private const int Ordering = 2;
    private const int YesOrNo = 3;

    private static readonly Vector2 place = new(0, 396);

    protected AnswerPanel() => (Anchor, Size) = (Corner.Bottom, new(680, 440));

    /// <summary>The letter by which a choice is shown.</summary>
    public enum AnswerNumber
    {
        A = 1,
        B,
        C,
        D,
    }

    /// <summary>Raised whenever the player has changed the answer.</summary>
    public Action? Changed { get; set; }

    public abstract bool IsComplete { get; }

    public static AnswerPanel For(QuizTable.Param question)
    {
        string[] texts = [question.select1, question.select2, question.select3, question.select4];
        string[] lettered = [.. texts.Select((text, at) => $"{(AnswerNumber)(at + 1)}.{text}")];
        int[] right = [.. question.answer.Split(',').Select(int.Parse)];

        return question.type switch
        {
            Ordering => new SortPanel(lettered, right),
            YesOrNo => new ChoicePanel(["はい", "いいえ"], right[0]),
            _ => new ChoicePanel(lettered, right[0]),
        };
    }

    /// <summary>Shows the right answer, and tells whether it was the player's.</summary>
    public abstract bool Judge();

    protected override void OnEnabled()
    {
        (Position, Alpha) = (place - new Vector2(0, 70), 0);
        this.MoveTo(place, 0.35f, Ease.OutBack);
        this.FadeTo(1, 0.2f);
    }
}
