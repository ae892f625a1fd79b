using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A question or a notice: a title, a text, and buttons that each do something now or after the popup has closed.</summary>
public abstract class PopupCommonSelectable : ColumnPopup
{
    private const float LeastTextHeight = 130;

    private readonly Node textRoom;
    private readonly GameButton[] buttons;
    private readonly AndroidBackTarget backKey;
    private readonly Action?[] action;
    private readonly bool[] isAction;
    private readonly bool[] isActionCall;
    private Action? actionClose;
    private SE_PACK00.Cue onOpenSE;

    /// <param name="tones">One for each button; the first stands at the right.</param>
    protected PopupCommonSelectable(params ButtonTone[] tones)
        : base("")
    {
        textRoom = Body.Add(new Node { Children = [txtText = new Label("", TextStyles.Body) { MaxWidth = BodyWidth }] });
        buttons = new GameButton[tones.Length];

        // Back means no, and where there is nothing to refuse, it means that it was read.
        foreach (var (id, tone) in tones.Index().Reverse())
        {
            buttons[id] = id == tones.Length - 1
                ? Buttons.AddBack("", () => OnTapAction(id), tone)
                : Buttons.AddDecisive("", tone, () => OnTapAction(id));
        }

        backKey = buttons[^1].Children.OfType<AndroidBackTarget>().Single();
        action = new Action?[buttons.Length];
        isAction = new bool[buttons.Length];
        isActionCall = new bool[buttons.Length];
    }

    public Label txtTitle => Paper.TitleBar.label;

    public Label txtText { get; }

    /// <summary>Fills in the texts. A button without one says that the notice was read.</summary>
    public void SetupText(string title, string text, IReadOnlyList<string?>? btnName = null)
    {
        Title = title;
        txtText.Text = text;
        textRoom.Size = new Vector2(BodyWidth, Math.Max(LeastTextHeight, txtText.TextSize.Y));

        for (var i = 0; i < buttons.Length; i++)
            buttons[i].Text = btnName?.ElementAtOrDefault(i) ?? TextTable.Get("common_check");
    }

    public void SetupEvents(Action? actionClose, IReadOnlyList<Action?>? actions = null)
    {
        this.actionClose = actionClose;

        for (var i = 0; i < buttons.Length; i++)
            action[i] = actions?.ElementAtOrDefault(i);
    }

    /// <summary>Buttons with true act on the tap and leave the popup open; the others act once it has closed.</summary>
    public void SetupTiming(IReadOnlyList<bool>? values = null)
    {
        for (var i = 0; i < buttons.Length; i++)
            isActionCall[i] = values?.ElementAtOrDefault(i) ?? false;
    }

    /// <summary>The effect that sounds when the popup has opened, this one time.</summary>
    public void SetOnOpenSE(SE_PACK00.Cue cue) => onOpenSE = cue;

    /// <summary>The back key gives no answer, this one time.</summary>
    public void IgnoreBackKey() => backKey.IsActive = false;

    public void OnTapAction(int id)
    {
        if (isActionCall[id])
        {
            action[id]?.Invoke();
            return;
        }

        // A tap that the popup is too busy for must not act later, and a second one must not undo the first.
        if (isAnimation)
            return;

        isAction[id] = true;
        Close();
    }

    protected override void OnOpened()
    {
        if (onOpenSE != SE_PACK00.Cue.SILENCE)
            SoundManager.PlaySe(onOpenSE);

        onOpenSE = SE_PACK00.Cue.SILENCE;
    }

    protected override void OnClosed()
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            if (isAction[i])
                action[i]?.Invoke();
        }

        actionClose?.Invoke();
    }

    protected override void OnDisabled()
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].Text = "";
            action[i] = null;
            isAction[i] = isActionCall[i] = false;
        }

        actionClose = null;
        backKey.IsActive = true;
        base.OnDisabled();
    }
}
