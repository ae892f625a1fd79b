using Vivevu.Engine;

namespace Vivevu.Ui.Pages;

/// <summary>The terms. Before the main tutorial the player is asked to agree to them.</summary>
[Template("Menu_Contract")]
public sealed class PopupWebContract : PopupWebPage
{
    private readonly GameButton agreeButton;
    private Action? okAction;
    private Action? noAction;

    public PopupWebContract()
        : base(Page.Contract)
        => agreeButton = Paper.Add(new GameButton("同意する", ButtonTone.Jade, OnButtonOk)
        {
            Anchor = Corner.Bottom,
            Position = new(150, 96),
            Size = new(290, 92),
        });

    /// <summary>Asks for a consent. Without this call the popup only shows the terms.</summary>
    /// <param name="okAction">Runs after the popup has closed, if the player has agreed.</param>
    /// <param name="noAction">Runs if not.</param>
    public void Setup(Action okAction, Action? noAction = null)
    {
        (this.okAction, this.noAction) = (okAction, noAction);
        ShowButtons();
    }

    public void OnButtonOk()
    {
        if (!isAnimation)
            noAction = null;

        CloseThen(okAction);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        okAction = noAction = null;
        ShowButtons();
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        noAction?.Invoke();
    }

    private void ShowButtons()
    {
        agreeButton.IsActive = okAction is not null;
        BackButton.Position = new(okAction is null ? 0 : -160, BackButton.Position.Y);
    }
}
