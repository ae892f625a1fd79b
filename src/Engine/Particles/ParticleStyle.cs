namespace Vivevu.Engine;

/// <summary>How the particles of one emitter are born, fly and fade.</summary>
public sealed record ParticleStyle
{
    /// <summary>Each particle takes one of these pictures.</summary>
    public IReadOnlyList<string> Pictures { get; init; } = [];

    /// <summary>How many fly in one burst.</summary>
    public Spread Burst { get; init; } = 1;

    /// <summary>How many follow each second while the emitter plays.</summary>
    public float Rate { get; init; }

    /// <summary>How long they follow; without an end if it is infinite.</summary>
    public float Duration { get; init; }

    /// <summary>How long after the burst's call it begins.</summary>
    public float Delay { get; init; }

    public Spread Life { get; init; } = 1;

    /// <summary>Units a second at birth.</summary>
    public Spread Speed { get; init; }

    /// <summary>The direction of flight in degrees, against the clock from the right. A burst shares it out evenly.</summary>
    public Spread Angle { get; init; } = new(0, 360);

    /// <summary>Particles are born on a ring of this radius, on the side to which they fly.</summary>
    public Spread Ring { get; init; }

    /// <summary>Particles are born anywhere in a box of this size.</summary>
    public Vector2 Area { get; init; }

    /// <summary>The height of a particle; its picture gives the width.</summary>
    public Spread Size { get; init; } = 32;

    public Spread Turn { get; init; }

    /// <summary>Degrees a second.</summary>
    public Spread Spin { get; init; }

    /// <summary>Turns each particle into its flight.</summary>
    public bool IsFacing { get; init; }

    /// <summary>Tumbles as paper does: the width shrinks and grows this many times a second.</summary>
    public Spread Flutter { get; init; }

    /// <summary>What pulls the particles down, in units per second squared; less than 0 lets them rise.</summary>
    public float Gravity { get; init; }

    /// <summary>The share of speed that the air takes in a second; 1 leaves about a third.</summary>
    public float Drag { get; init; }

    /// <summary>Each particle takes one of these colours.</summary>
    public IReadOnlyList<Color> Tints { get; init; } = [Color.White];

    /// <summary>The colour that all of them take on while they age.</summary>
    public Color? LastTint { get; init; }

    /// <summary>Size over the life, from 0 to 1.</summary>
    public Curve Grow { get; init; } = new(new CurveKey(0, 1, null));

    /// <summary>Opacity over the life, from 0 to 1.</summary>
    public Curve Fade { get; init; } = new(new CurveKey(0, 1, null));

    public bool IsLight { get; init; }

    /// <summary>Particles stay where they flew when the emitter moves on.</summary>
    public bool IsTrail { get; init; }

    /// <summary>Flies on while the game is halted.</summary>
    public bool IsRealTime { get; init; }

    /// <summary>From the call to the last particle's end; of an endless emitter, one life.</summary>
    public float Length => Delay + Life.Max + (float.IsFinite(Duration) ? Duration : 0);
}
