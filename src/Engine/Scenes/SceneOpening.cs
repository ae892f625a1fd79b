namespace Vivevu.Engine;

/// <summary>A scene that is about to be made and opened; a routine can wait for it.</summary>
public sealed class SceneOpening : Wait
{
    private Routine? routine;

    /// <summary>The scene, once it is open.</summary>
    public Node? Scene { get; internal set; }

    internal override bool IsOver => routine is { IsRunning: false };

    internal void Begin(Routine steps) => routine = steps;

    internal override bool Advance(float seconds) => IsOver;
}
