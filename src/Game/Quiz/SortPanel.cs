/*
 * Lets the player build an order by tapping four choices, shown as letters in a row of slots.
 * UserSortAnswer is the record of that order: a tap adds to its end, the redo button takes the
 * last one off, and ShowAnswer then brings the buttons up to date and raises Changed. Judge needs
 * a full answer, which QuizManager ensures by offering the confirm button only while IsComplete
 * holds.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Quiz;

/// <summary>Four choices that are tapped into their order, one position after the other.</summary>
public sealed class SortPanel : AnswerPanel
{
    private readonly List<int> UserSortAnswer = [];
    private readonly int[] SortAnswer;
    private readonly AnswerButton[] SortButtons;
    private readonly Label[] tSlot;
    private readonly GameButton RedoButton;

    public SortPanel(IReadOnlyList<string> texts, int[] rightOrder)
    {
        SortAnswer = rightOrder;
        tSlot = [.. texts.Select((_, at) => AddSlot(at))];

        SortButtons = [.. texts.Select((text, at) => Add(new AnswerButton(text, () => OnClickSortAnswer(at + 1))
        {
            Name = $"answer_{at + 1}",
            Size = new(332, 108),
            Position = new(at % 2 == 0 ? -174 : 174, at < 2 ? 32 : -88),
        }))];

        RedoButton = Add(new GameButton("ひとつ もどす", ButtonTone.Indigo, OnClickRedo)
        {
            Position = new(0, -192),
            Size = new(260, 72),
            IsActive = false,
        });
    }

    public override bool IsComplete => UserSortAnswer.Count == tSlot.Length;

    public override bool Judge()
    {
        RedoButton.IsActive = false;

        // With 2,1,3,4 right and 1,2,3,4 tapped, the first two slots turn red and show B and A,
        // the others stay, and the result is false. The index serves slots and buttons alike, as
        // there is one of each per choice.
        foreach (var (at, right) in SortAnswer.Index())
        {
            SortButtons[at].IsFaded = false;

            if (UserSortAnswer[at] == right)
                continue;

            tSlot[at].Tint = Palette.Red;
            Write(at, right);
        }

        return UserSortAnswer.SequenceEqual(SortAnswer);
    }

    private Label AddSlot(int at)
    {
        var slot = Add(new Sprite("slot") { Position = new((at - 1.5f) * 172, 160), Size = new(124, 112) });

        slot.Add(new Chip($"{at + 1}") { Anchor = Corner.TopLeft, Position = new(10, -8) });

        if (at > 0)
            slot.Add(new Sprite("arrow_right") { Position = new(-86, 0), Size = new(36), Fit = Fit.Inside });

        return slot.Add(new Label("", TextStyles.Counter.In(Palette.Plum)) { Name = $"position_{at + 1}" });
    }

    private void OnClickSortAnswer(int number)
    {
        if (UserSortAnswer.Contains(number))
            return;

        // Must run before the number is added, while Count is still the index of the first empty
        // slot.
        Write(UserSortAnswer.Count, number);
        UserSortAnswer.Add(number);
        ShowAnswer();
    }

    private void OnClickRedo()
    {
        UserSortAnswer.RemoveAt(UserSortAnswer.Count - 1);
        // After the removal Count is the index of the slot just freed: going from three answers to
        // two clears index 2.
        tSlot[UserSortAnswer.Count].Text = "";
        ShowAnswer();
    }

    private void Write(int position, int number)
    {
        tSlot[position].Text = $"{(AnswerNumber)number}";
        tSlot[position].Scale = new(1.7f);
        tSlot[position].ScaleTo(1, 0.25f, Ease.OutBack);
    }

    private void ShowAnswer()
    {
        foreach (var (at, button) in SortButtons.Index())
            button.IsFaded = UserSortAnswer.Contains(at + 1);

        RedoButton.IsActive = UserSortAnswer.Count > 0;
        Changed?.Invoke();
    }
}
