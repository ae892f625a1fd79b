/*
 * Shows the terms with a single agree button and reports the outcome through two callbacks. The
 * button only records the consent and starts the closing; both callbacks wait until the closing
 * motion has ended.
 */
using Vivevu.Engine;
using Vivevu.Looks;

namespace Vivevu.Ui;

/// <summary>The terms, before the first evening.</summary>
[Template("Menu_Contract")]
public sealed class PopupContract : PaperPopup
{
    private Action? agreed;
    private Action? closed;

    public PopupContract()
        : base("利用規約", height: 620)
    {
        Paper.Add(new Label("タムソルの よいまつりへ ようこそ。\n\nあそぶ前に 利用規約を\nお読みください。", 27) { Position = new(0, 60), Tint = Palette.Plum });
        Paper.Add(new GameButton("同意する", ButtonTone.Jade, Agree) { Anchor = Corner.Bottom, Position = new(0, 100), Size = new(330, 100) });
    }

    public bool HasAgreed { get; private set; }

    /// <summary>What happens once the player has agreed and the popup has closed.</summary>
    public void SetAgree(Action action) => agreed = action;

    public void SetClosed(Action action) => closed = action;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The popup is kept and shown again, so an agreement from an earlier showing must not
        // count.
        HasAgreed = false;
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        // Runs on every finished close, agreed or not, and before the agreement acts.
        closed?.Invoke();

        if (HasAgreed)
            agreed?.Invoke();
    }

    private void Agree()
    {
        HasAgreed = true;
        Close();
    }
}
