/*
 * Puts one question to the player as a coroutine. IEAsk makes a button for each answer and waits
 * until a tap's callback has stored its answer in chosen. The caller runs IEAsk to its end and
 * then reads Chosen, which keeps the answer until the next question clears it.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Stories;

/// <summary>The answers that the player can give, one below the other.</summary>
public sealed class ChoiceList : Panel
{
    // The tap that ended the line before must not answer, nor the one after it.
    private const float Settling = 0.4f;

    private readonly Column buttons;
    private Answer? chosen;

    public ChoiceList()
    {
        (Tint, IsActive) = (Palette.Night * 0.35f, false);
        Fill();
        buttons = Add(new Column { Spacing = 24, Position = new(0, 290) });
    }

    public Answer Chosen => chosen ?? throw new InvalidOperationException("Nothing was answered.");

    public IEnumerator IEAsk(IReadOnlyList<Answer> answers)
    {
        (chosen, IsActive, Alpha, IsTouchable) = (null, true, 0, false);
        this.FadeTo(1, 0.2f);
        GameButton[] offered = [.. answers.Select(Offer)];
        yield return Wait.Seconds(Settling);

        IsTouchable = true;
        yield return Wait.Until(() => chosen is not null);
        IsTouchable = false;

        // The others are gone after 0.15 s, while the panel waits 0.3 s, so the picked answer
        // stands alone for a moment.
        foreach (var button in offered.Where(button => button.Text != Chosen.Text))
            button.FadeTo(0, 0.15f);

        yield return this.FadeTo(0, 0.2f).Delayed(0.3f);
        Array.ForEach(offered, button => button.Destroy());
        yield return null;
        IsActive = false;
    }

    private GameButton Offer(Answer answer, int index)
    {
        var button = buttons.Add(new GameButton(answer.Text, ButtonTone.Indigo, () => chosen = answer)
        {
            Name = $"answer_{index + 1}",
            Size = new(620, 100),
            Scale = Vector2.Zero,
        });

        // Each button starts 0.07 s after the one above it: the third, with index 2, after 0.14 s.
        button.ScaleTo(1, 0.28f, Ease.OutBack).Delayed(0.07f * index);
        return button;
    }
}
