namespace Vivevu.Engine;

/// <summary>The two clocks of a world: game time, which can be slowed and halted, and real time, which can't.</summary>
/// <remarks>Logic always moves in steps of 1/60 s, however often the screen draws.</remarks>
public sealed class GameTime
{
    public const float Step = 1 / 60f;

    /// <summary>The speed of game time: 1 is normal, 0 halts it.</summary>
    public float Scale { get; set; } = 1;

    public long Frame { get; private set; }

    /// <summary>Game time since the start.</summary>
    public double Seconds { get; private set; }

    /// <summary>Real time since the start, counted in steps.</summary>
    public double RealSeconds => Frame * (1 / 60.0);

    /// <summary>How far game time moves in this frame.</summary>
    public float Delta { get; private set; }

    internal void Advance()
    {
        Frame++;
        Delta = Step * Scale;
        Seconds += Delta;
    }
}
