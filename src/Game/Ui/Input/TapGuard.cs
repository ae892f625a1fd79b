using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Keeps taps and the back key away while a call or a change runs.</summary>
/// <example>
/// <code>
/// new GameButton("うけとる", ButtonTone.Red, () => this.RunGuarded(IEReceive()));
///
/// private IEnumerator IEReceive()
/// {
///     yield return StaticAPI.IEReceive(this, got => rewards = got);
///     var popup = PopupManager.Show&lt;PopupRewards&gt;();
///     popup.Setup(rewards);
///     yield return popup.Closed;
///     Refresh();
/// }
/// </code>
/// </example>
public static class TapGuard
{
    // Whoever was about to press again has seen the question by then.
    private const float TimeToSee = 0.7f;

    /// <summary>The screen isn't the player's now: a popup is open, or a guarded routine, a call or a scene change runs.</summary>
    public static bool IsScreenBusy
        => API.isConnection
        || SequenceManager.instance is { isLoading: true }
        || (PopupManager.instance is { } popups && (popups.IsGuarded || popups.IsOpen()));

    /// <summary>
    /// Runs a routine, and until it ends nothing that is on the screen now takes a tap or the back key. Popups that open
    /// meanwhile do, so the routine can ask the player, and a failed call can offer its retry.
    /// No guard outlives the scene in which it began.
    /// </summary>
    public static Routine RunGuarded(this Node owner, IEnumerator steps) => owner.Run(Guard(owner, steps));

    /// <summary>The same for a part of a longer routine: <c>yield return this.Guard(IEPay());</c></summary>
    public static IEnumerator Guard(this Node owner, IEnumerator steps)
    {
        var shield = PopupManager.instance?.AddShield(isCritical: owner.Above<PopupCriticalParent>() is not null);

        try
        {
            yield return steps;
        }
        finally
        {
            shield?.IsActive = false;
            shield?.Destroy();
        }
    }

    /// <summary>
    /// For a question that comes up by itself. In a stage the next press is still meant for the board, so the question takes
    /// no answer before the finger has let go and the player has seen it.
    /// </summary>
    public static void GuardUntilSeen(this PopupBase question)
    {
        if (question.World!.Scenes.Current == SceneName.Puzzle)
            question.RunGuarded(IESee(question.World.Input.Pointer));
    }

    private static IEnumerator IESee(Pointer pointer)
    {
        yield return Wait.While(() => pointer.IsDown);
        yield return Wait.RealSeconds(TimeToSee);
    }
}
