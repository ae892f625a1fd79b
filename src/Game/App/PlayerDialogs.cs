using Vivevu.Api;
using Vivevu.Assets.Tables;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>Lets server calls speak through the game's popups.</summary>
public sealed class PlayerDialogs : IPlayerDialogs
{
    public bool IsOpen => PopupManager.instance?.IsOpen() == true;

    public string Text(string key) => TextTable.Get(key);

    public void Simple(string text, string title, string button, Action? closed = null)
        => PopupManager.instance?.OpenSimple(text, title, button, closeAction: closed);

    public void Selectable(
        string text, string title, (string Text, Action? Action) first, (string Text, Action? Action) second, bool isCritical)
        => PopupManager.instance?
            .OpenSelectable(text, title, first.Text, second.Text, isCritical: isCritical, okAction: first.Action, noAction: second.Action)
            .GuardUntilSeen();

    public void RetryOrQuit(string text, Action retry) => PopupManager.instance?.OpenRetryOrQuit(text, retry);

    public void LackOfCurrency(string titleKey) => StaticFunctions.OpenPopupLackCurrency(titleKey);

    public void LostAccount(LoginCode reason) => App.LostAccount.Tell(reason);

    public void CommonError() => StaticFunctions.CommonError();

    public void SystemError(Exception error) => StaticFunctions.SystemError(error);

    public void GoHome() => StaticFunctions.GotoHome();

    public void OpenBrowser(string address) => StaticFunctions.OpenUrl(address);
}
