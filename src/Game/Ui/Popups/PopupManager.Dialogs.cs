namespace Vivevu.Ui;

/// <summary>The two dialogs that any screen can open in one call.</summary>
public sealed partial class PopupManager
{
    /// <summary>Tells the player something.</summary>
    public void OpenSimple(
        string text, string title, string? btnName = null, bool isScrShadow = true, bool isCritical = false, Action? closeAction = null)
    {
        if (Open<PopupCommonSelectable>("Common_Simple", isScrShadow, isCritical) is not { } popup)
            return;

        popup.SetupText(title, text, [btnName]);
        popup.SetupEvents(closeAction);
        popup.SetupTiming();
    }

    /// <summary>Asks the player. An answer acts after the popup has closed, or at once if its isCallAction is set.</summary>
    public void OpenSelectable(
        string text, string title, string? btnNameOk = null, string? btnNameNo = null, bool isScrShadow = true, bool isCritical = false,
        bool isCallActionA = false, bool isCallActionB = false, Action? okAction = null, Action? noAction = null,
        Action? closeAction = null, bool isOutsideClose = false)
    {
        if (Open<PopupCommonSelectable>("Common_Selectable", isScrShadow, isCritical) is not { } popup)
            return;

        popup.SetupText(title, text, [btnNameOk, btnNameNo]);
        popup.SetupEvents(closeAction, [okAction, noAction]);
        popup.SetupTiming([isCallActionA, isCallActionB]);
        popup.ClosesOutside = isOutsideClose;
    }

    /// <summary>Shows a notice that was kept.</summary>
    public void OpenSimple(PopupParameterSimple kept)
        => OpenSimple(kept.text, kept.title, kept.buttonName, kept.isSrcShadow, kept.isCritical, kept.closeAction);

    /// <summary>Asks a question that was kept.</summary>
    public void OpenSelectable(PopupParameterSelectable kept) => OpenSelectable(
        kept.text, kept.title, kept.buttonNameOk, kept.buttonNameNo, kept.isSrcShadow, kept.isCritical,
        !kept.isClosedCallOK, !kept.isClosedCallNo, kept.okAction, kept.noAction, kept.closeAction);
}
