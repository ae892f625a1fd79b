namespace Vivevu.Rules.Puzzle;

/// <summary>The prediction of the next shot. It binds: the shot flies this way and takes this cell.</summary>
public sealed class PazzleGuideBase(ShotTracer tracer)
{
    public ShotPath Path { get; } = new();

    public PazzleBubble? hitTarget => Path.Hit;

    public Point? setTarget => Path.Cell;

    /// <summary>Looks along the player's aim; returns the number of walls on the way, or -1 if the shot ends nowhere.</summary>
    public int OnUpdateGuide(PazzlePlayer player)
    {
        if (player.bubble is not { } shot)
            return -1;

        tracer.Trace(shot.Position, player.power, Path, player.isWarp);
        return Path.End == PathEnd.Nowhere ? -1 : Path.Points.Count - 2;
    }
}
