namespace Vivevu.Engine;

/// <summary>All running tweens of a world. One ends when its owner is gone, and rests while it is switched off.</summary>
public sealed class Tweens
{
    private readonly World world;
    private readonly List<Tween> running = [];

    internal Tweens(World world) => this.world = world;

    public int Count => running.Count;

    /// <summary>Stops all tweens that a node owns.</summary>
    public void StopAll(Node owner)
    {
        foreach (var tween in running)
        {
            if (tween.Owner == owner)
                tween.Stop();
        }
    }

    internal Tween Start(Tween tween)
    {
        running.Add(tween);
        return tween;
    }

    internal void Advance()
    {
        var count = running.Count;

        for (var i = 0; i < count; i++)
        {
            var tween = running[i];

            if (tween.Owner.IsDestroyed)
                tween.Stop();
            else if (tween.Owner.IsLive)
                Advance(tween, tween.Owner.IsRealTime ? GameTime.Step : world.Time.Delta);
        }

        running.RemoveAll(static tween => !tween.IsRunning);
    }

    /// <summary>
    /// Puts what began after <see cref="Advance()"/> at its start. Otherwise a node that fades or swells in would be drawn
    /// once as it is at rest.
    /// </summary>
    internal void ShowStarts()
    {
        var count = running.Count;

        for (var i = 0; i < count; i++)
        {
            if (running[i] is { HasBegun: false, Owner.IsLive: true } tween)
                Advance(tween, 0);
        }
    }

    private void Advance(Tween tween, float seconds)
    {
        try
        {
            tween.AdvanceFrame(seconds);
        }
        catch (Exception error)
        {
            tween.Stop();

            if (!world.Report(error))
                throw;
        }
    }
}
