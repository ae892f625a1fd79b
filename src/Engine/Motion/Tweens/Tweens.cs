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
                Advance(tween);
        }

        running.RemoveAll(static tween => !tween.IsRunning);
    }

    private void Advance(Tween tween)
    {
        try
        {
            tween.AdvanceFrame(tween.Owner.IsRealTime ? GameTime.Step : world.Time.Delta);
        }
        catch (Exception error)
        {
            tween.Stop();

            if (!world.Report(error))
                throw;
        }
    }
}
