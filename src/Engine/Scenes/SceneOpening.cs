namespace Vivevu.Engine;

/// <summary>A scene that is being made over several frames; a routine can wait for it.</summary>
public sealed class SceneOpening : Wait
{
    private Routine? routine;

    /// <summary>Hold it back by setting this to false before the next frame.</summary>
    public bool MayOpen { get; set; } = true;

    /// <summary>The scene is made and waits for its turn.</summary>
    public bool IsReady { get; internal set; }

    /// <summary>The scene, once it is open.</summary>
    public Node? Scene { get; internal set; }

    internal override bool IsOver => routine is { IsRunning: false };

    internal void Begin(Routine steps) => routine = steps;

    internal override bool Advance(float seconds) => IsOver;
}
