using Vivevu.Rules.Features;

namespace Vivevu.Api;

/// <summary>The dialogs that server calls show to the player. The popups themselves are implemented elsewhere.</summary>
public interface IPlayerDialogs
{
    bool IsOpen { get; }

    /// <summary>A text of the text table.</summary>
    string Text(string key);

    void Simple(string text, string title, string button, Action? onClosed = null);

    /// <summary>Two buttons, each with what happens once the popup has closed.</summary>
    /// <param name="isCritical">In front of everything else, for errors.</param>
    void Selectable(string text, string title, (string Text, Action? Action) first, (string Text, Action? Action) second, bool isCritical);

    /// <summary>Tells of a failure without which the game can't go on: the player tries again or ends the game.</summary>
    void RetryOrQuit(string text, Action retry);

    /// <summary>Tells that premium currency is short, and where to get some.</summary>
    void LackOfCurrency(string titleKey);

    /// <summary>Tells that the player's account is gone from here, and leads to another one.</summary>
    void LostAccount(LoginCode reason);

    /// <summary>An error from which the game recovers by going to the home screen.</summary>
    void CommonError();

    /// <summary>A fault in the game or the server: it is told, and the game ends.</summary>
    void SystemError(Exception error);

    void GoHome();

    void OpenBrowser(string address);
}
