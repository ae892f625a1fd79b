using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A text with up to four answers, each of which acts once the popup has closed.</summary>
[Template("Common_Agree")]
public sealed class PopupCommonAgree : PaperPopup
{
    private const float ButtonStep = 100;

    private readonly GameButton[] buttons;
    private Action?[] actions = [];
    private int agreeId;

    public PopupCommonAgree()
        : base("", 400)
    {
        text = Paper.Add(new Label("", 27) { Anchor = Corner.Top, Pivot = Corner.Top, Position = new(0, -80), MaxWidth = 580, Tint = Palette.Plum });
        buttons = [.. Enumerable.Range(0, 4).Select(id => Paper.Add(new GameButton("", ButtonTone.Jade, () => OnAgree(id + 1)) { Anchor = Corner.Bottom, Size = new(440, 84) }))];
    }

    public Label text { get; }

    public void Setup(string title, string words, params IReadOnlyList<(string Text, Action? Action)> answers)
    {
        Paper.TitleBar.Title = title;
        text.Text = words;
        actions = [.. answers.Select(static answer => answer.Action)];
        Paper.Size = new(Paper.Size.X, 80 + text.TextSize.Y + 30 + (answers.Count * ButtonStep) + 50);

        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].IsActive = i < answers.Count;
            buttons[i].Position = new(0, 92 + ((answers.Count - 1 - i) * ButtonStep));
            buttons[i].Text = i < answers.Count ? answers[i].Text : "";
        }
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        var action = agreeId > 0 ? actions[agreeId - 1] : null;
        (actions, agreeId) = ([], 0);
        action?.Invoke();
    }

    private void OnAgree(int id)
    {
        agreeId = isAnimation ? agreeId : id;
        Close();
    }
}
