/*
 * Offers up to four answers as buttons stacked below the text, with the usual button row switched
 * off. Setup refills the same buttons at each use, and an answer's action is handed to CloseThen.
 */
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A text with up to four answers, each of which acts once the popup has closed.</summary>
[Template("Common_Agree")]
public sealed class PopupCommonAgree : ColumnPopup
{
    private const int MostAnswers = 4;

    private readonly GameButton[] buttons = new GameButton[MostAnswers];

    public PopupCommonAgree()
        : base("確認", hasClose: true)
    {
        text = AddText();
        Buttons.IsActive = false;

        for (var i = 0; i < buttons.Length; i++)
            buttons[i] = Body.Add(new GameButton("OK", ButtonTone.Jade, Close) { Size = new(440, 84), IsActive = i == 0 });
    }

    public Label text { get; }

    public void Setup(string title, string words, params IReadOnlyList<(string Text, Action? Action)> answers)
    {
        Title = title;
        text.Text = words;

        foreach (var (i, button) in buttons.Index())
        {
            var (label, action) = answers.ElementAtOrDefault(i);
            // With two answers, buttons 0 and 1 show while 2 and 3 hide; answers past the fourth
            // are ignored.
            button.IsActive = i < answers.Count;
            button.Text = label ?? "";
            button.Clicked = () => CloseThen(action);
        }
    }
}
