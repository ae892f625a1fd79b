/*
 * Keeps the dialogs as lines in one list instead of drawing them, so a test can assert on what was
 * told and in which order. A dialog with two buttons also stores their actions and stays open
 * until a press method runs one of them.
 */
using Vivevu.Api;
using Vivevu.Rules.Features;

namespace Vivevu.Tests.Api;

/// <summary>Records the dialogs that the player would see, and can press their buttons.</summary>
public sealed class HeardDialogs : IPlayerDialogs
{
    private Action? first;
    private Action? second;

    /// <summary>The shown texts, the newest last.</summary>
    public List<string> Told { get; } = [];

    public bool IsOpen { get; private set; }

    /// <summary>
    /// Hands the key back untranslated, so tests compare keys and need no text table.
    /// </summary>
    public string Text(string key) => key;

    public void Simple(string text, string title, string button, Action? onClosed = null)
    {
        Told.Add(text);
        // Runs before this method returns, as if the player had closed the dialog at once.
        onClosed?.Invoke();
    }

    public void Selectable(
        string text, string title, (string Text, Action? Action) first, (string Text, Action? Action) second, bool isCritical)
    {
        Told.Add($"{text} [{first.Text}] [{second.Text}]");
        (this.first, this.second, IsOpen) = (first.Action, second.Action, true);
    }

    public void RetryOrQuit(string text, Action retry)
        => Selectable(text, "", ("www_error_retry", retry), ("common_exit", () => Told.Add("quit")), isCritical: true);

    public void PressFirst() => Press(first);

    public void PressSecond() => Press(second);

    public void LackOfCurrency(string titleKey) => Told.Add("lack of currency");

    public void LostAccount(LoginCode reason) => Told.Add($"lost account: {reason}");

    public void CommonError() => Told.Add("common error");

    public void SystemError(Exception error) => Told.Add($"system error: {error.InnerException ?? error}");

    public void GoHome() => Told.Add("home");

    public void OpenBrowser(string address) => Told.Add(address);

    private void Press(Action? action)
    {
        // Cleared before the action runs, because a retry that fails at once can open a new
        // dialog, which must still count as open afterwards.
        IsOpen = false;
        action?.Invoke();
    }
}
