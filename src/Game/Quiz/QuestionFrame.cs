/*
 * Holds three texts that are built once and then rewritten: a number, a subject and the question.
 * QuizManager calls Show for the opening words, for each question and for the closing words.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Quiz;

/// <summary>The sheet above the host, with the question, its number and its subject.</summary>
public sealed class QuestionFrame : Sprite
{
    private readonly Chip tQuizNum;
    private readonly Chip tCategory;
    private readonly Label tQuestion;

    public QuestionFrame()
        : base("sheet")
    {
        (Anchor, Position, Size) = (Corner.Top, new(0, -246), new(714, 256));

        Children =
        [
            tQuizNum = new Chip("", Palette.Red, TextStyles.Body.Size)
            {
                Anchor = Corner.TopLeft,
                Pivot = Corner.Left,
                Position = new(28, -46),
            },
            tCategory = new Chip("", fontSize: TextStyles.Body.Size)
            {
                Anchor = Corner.TopRight,
                Pivot = Corner.Right,
                Position = new(-28, -46),
            },
            tQuestion = new Label("", TextStyles.Large) { Position = new(0, -26), Size = new(650, 150) },
        ];
    }

    /// <summary>Without a category, the one before stays.</summary>
    public void Show(string number, string? category, string question)
    {
        (tQuizNum.Text, tCategory.Text, tQuestion.Text) = (number, category ?? tCategory.Text, question);
        // Without this step back, a sheet already at full size would not move, and the new text
        // would come without its spring.
        Scale = new(0.85f);
        this.ScaleTo(1, 0.3f, Ease.OutBack);
    }
}
