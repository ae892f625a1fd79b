namespace Vivevu.Engine;

public enum MovieStatus
{
    Stop,
    Dechead,
    WaitPrep,
    Prep,

    /// <summary>Its first picture can be shown at once.</summary>
    Ready,
    Playing,

    /// <summary>Played to its end. The last picture stays.</summary>
    PlayEnd,

    /// <summary>It can't be played, and nobody needs to wait for it.</summary>
    Error,
    StopProcessing,
}
