namespace Vivevu.Engine;

/// <summary>The first finger on the screen; the mouse is one too. Places are in units of the world, y up.</summary>
public sealed class Pointer
{
    /// <summary>How far a finger strays before its press becomes a drag.</summary>
    public const float DragDistance = 12;

    public Vector2 Place { get; internal set; }

    /// <summary>How far it has moved since the last report.</summary>
    public Vector2 Travel { get; internal set; }

    /// <summary>Where the last press began.</summary>
    public Vector2 PressPlace { get; internal set; }

    /// <summary>Real seconds since the last press began.</summary>
    public float PressSeconds { get; internal set; }

    public bool IsDown { get; internal set; }

    /// <summary>True in the one frame in which the finger came down.</summary>
    public bool WentDown { get; internal set; }

    /// <summary>True in the one frame in which the finger went up; never the frame of <see cref="WentDown"/>.</summary>
    public bool WentUp { get; internal set; }

    public bool IsDragging { get; internal set; }

    internal bool MayClick { get; private set; }

    /// <summary>Keeps the press from becoming a click.</summary>
    public void SpoilClick() => MayClick = false;

    internal void Press(Vector2 place)
    {
        Place = PressPlace = place;
        Travel = Vector2.Zero;
        PressSeconds = 0;
        IsDown = WentDown = MayClick = true;
        IsDragging = false;
    }
}
