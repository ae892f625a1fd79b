using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Tables;

namespace Vivevu.Ui;

/// <summary>The dialogs that any screen can open in one call.</summary>
public sealed partial class PopupManager
{
    /// <summary>Tells the player something.</summary>
    public PopupBase OpenSimple(
        string text, string title, string? btnName = null, bool isScrShadow = true, bool isCritical = false, Action? closeAction = null)
    {
        var popup = Show<CommonSimple>(null, isScrShadow, isCritical);
        popup.SetupText(title, text, [btnName]);
        popup.SetupEvents(closeAction);
        popup.SetupTiming();
        return popup;
    }

    /// <summary>Asks the player. An answer acts after the popup has closed, or at once if its isCallAction is set.</summary>
    public PopupBase OpenSelectable(
        string text, string title, string? btnNameOk = null, string? btnNameNo = null, bool isScrShadow = true, bool isCritical = false,
        bool isCallActionA = false, bool isCallActionB = false, Action? okAction = null, Action? noAction = null,
        Action? closeAction = null, bool isOutsideClose = false)
    {
        var popup = Show<CommonSelectable>(null, isScrShadow, isCritical);
        popup.SetupText(title, text, [btnNameOk, btnNameNo]);
        popup.SetupEvents(closeAction, [okAction, noAction]);
        popup.SetupTiming([isCallActionA, isCallActionB]);
        popup.ClosesOutside = isOutsideClose;
        return popup;
    }

    /// <summary>Tells of a failure without which the game can't go on. Only its button ends the game, never the back key.</summary>
    public void OpenRetryOrQuit(string text, Action retry)
    {
        var popup = OpenSelectable(
            text, TextTable.Get("www_error_title"), TextTable.Get("www_error_retry"), TextTable.Get("common_exit"),
            isCritical: true, okAction: retry, noAction: StaticFunctions.Quit);

        ((PopupCommonSelectable)popup).IgnoreBackKey();
    }

    /// <summary>Shows a dialog whose texts, pictures and answers come out of a bundle.</summary>
    public PopupBase OpenAssetBundle(string file, bool isSrcShadow = true, bool isCritical = false)
    {
        var popup = Show<PopupAssetBundleParent>(null, isSrcShadow, isCritical);
        AssetBundleManager.instance?.GetAssetBundle<ObjectTemplate>(popup, popup.OnLoaded, AB_Category.Main, file);
        return popup;
    }

    /// <summary>Shows a notice that was kept.</summary>
    public void OpenSimple(PopupParameterSimple kept)
        => OpenSimple(kept.text, kept.title, kept.buttonName, kept.isSrcShadow, kept.isCritical, kept.closeAction);

    /// <summary>Asks a question that was kept.</summary>
    public void OpenSelectable(PopupParameterSelectable kept) => OpenSelectable(
        kept.text, kept.title, kept.buttonNameOk, kept.buttonNameNo, kept.isSrcShadow, kept.isCritical,
        !kept.isClosedCallOK, !kept.isClosedCallNo, kept.okAction, kept.noAction, kept.closeAction);
}
