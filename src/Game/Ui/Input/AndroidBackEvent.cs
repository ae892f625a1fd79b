using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>What the back key does on a screen, as long as nothing else owns it.</summary>
public sealed class AndroidBackEvent(Action? onAndroidBack = null) : Node
{
    /// <summary>Says whether something else has the screen, such as a story that is playing.</summary>
    public static Func<bool>? IsScreenTaken { get; set; }

    public Action? onAndroidBack { get; set; } = onAndroidBack;

    /// <summary>The cue that the key plays, or none.</summary>
    public SE_PACK00.Cue? Sound { get; init; } = UiSound.Button;

    public override void Update(float seconds)
    {
        if (!World!.Input.WentBack || !IsFree())
            return;

        onAndroidBack?.Invoke();

        // Only now, since the answer may have stopped all effects.
        if (Sound is { } cue)
            UiSound.Play(cue);
    }

    private bool IsFree()
        => IsScreenTaken?.Invoke() != true
        && !TapGuard.IsScreenBusy
        && !World!.Scenes.Lasting.All<DeveloperPanel>().Any(panel => panel.IsOpen)
        && (World!.Scenes.Current == SceneName.Title || Tutorial.GetFlag(Tutorial.MainID.End));
}
