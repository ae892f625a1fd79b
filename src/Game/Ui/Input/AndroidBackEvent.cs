using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>What the back key does on a screen, as long as nothing else owns it.</summary>
public sealed class AndroidBackEvent(Action? onAndroidBack = null) : Node
{
    /// <summary>Says whether something else has the screen, such as a story that is playing.</summary>
    public static Func<bool>? IsScreenTaken { get; set; }

    public Action? onAndroidBack { get; set; } = onAndroidBack;

    public override void Update(float seconds)
    {
        if (World!.Input.WentBack && IsFree())
            onAndroidBack?.Invoke();
    }

    private bool IsFree()
        => IsScreenTaken?.Invoke() != true
        && !TapGuard.IsScreenBusy
        && !World!.Scenes.Lasting.All<DeveloperPanel>().Any(panel => panel.IsOpen)
        && (World!.Scenes.Current == SceneName.Title || Tutorial.GetFlag(Tutorial.MainID.End));
}
