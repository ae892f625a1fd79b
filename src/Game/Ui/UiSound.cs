namespace Vivevu.Ui;

/// <summary>The sounds of the controls, by the names of their cues. Silent until somebody plays them.</summary>
public static class UiSound
{
    public const string Button = "ALL_BUTTON";
    public const string Scroll = "ALL_SCROLL";

    public static Action<string>? Player { get; set; }

    public static void Play(string cue) => Player?.Invoke(cue);
}
