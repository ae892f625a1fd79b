namespace Vivevu.Quiz;

/// <summary>One of several: two choices stand side by side, more of them below each other.</summary>
public sealed class ChoicePanel : AnswerPanel
{
    private readonly AnswerButton[] buttons;
    private readonly int answer;

    /// <param name="texts">The choices.</param>
    /// <param name="right">The number of the right one, from 1.</param>
    public ChoicePanel(IReadOnlyList<string> texts, int right)
    {
        var isPair = texts.Count == 2;
        var step = (isPair ? Size.X : Size.Y) / texts.Count;

        answer = right;

        buttons = [.. texts.Select((text, at) => Add(new AnswerButton(text, () => Choose(at + 1))
        {
            Name = $"answer_{at + 1}",
            IsLarge = isPair,
            Size = isPair ? new(step - 20, 260) : new(Size.X, step - 14),
            Position = isPair ? new((at - 0.5f) * step, 30) : new(0, (Size.Y / 2) - ((at + 0.5f) * step)),
        }))];
    }

    /// <summary>The number of the chosen one, from 1; 0 before a choice.</summary>
    public int UserChoiceAnswer { get; private set; }

    public override bool IsComplete => UserChoiceAnswer > 0;

    public override bool Judge()
    {
        foreach (var (at, button) in buttons.Index())
        {
            if (at + 1 == answer || at + 1 == UserChoiceAnswer)
                button.Mark(isRight: at + 1 == answer);
            else
                button.IsFaded = true;
        }

        return UserChoiceAnswer == answer;
    }

    private void Choose(int number)
    {
        UserChoiceAnswer = number;

        foreach (var (at, button) in buttons.Index())
            button.IsChosen = at + 1 == number;

        Changed?.Invoke();
    }
}
