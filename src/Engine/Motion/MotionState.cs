using System.Collections.Immutable;

namespace Vivevu.Engine;

/// <summary>A named piece of a motion: the parts' courses, and what happens on the way.</summary>
public sealed record MotionState(string Name, float Length, ImmutableArray<MotionTrack> Tracks, ImmutableArray<MotionCue> Cues)
{
    public bool IsLoop { get; init; }

    /// <summary>The state that follows by itself.</summary>
    public string? Next { get; init; }

    /// <summary>How long the following state takes to blend in.</summary>
    public float NextFade { get; init; }
}

/// <summary>A course that runs all the time, on top of whatever state plays: breathing, blinking, swinging.</summary>
public sealed record MotionLayer(string Name, float Length, ImmutableArray<MotionTrack> Tracks)
{
    /// <summary>The rest between two rounds; a new one is picked each time.</summary>
    public Spread Pause { get; init; }

    /// <summary>Begins anywhere in its round, so that equal things side by side are out of step.</summary>
    public bool IsLoose { get; init; }
}

/// <summary>The course of one channel, given by its number in the sheet.</summary>
public readonly record struct MotionTrack(int Channel, Curve Curve);
