using System.Collections;

namespace Vivevu.Engine;

/// <summary>All running routines of a world, in the order in which they began.</summary>
public sealed class Routines
{
    private readonly World world;
    private readonly List<Routine> running = [];

    internal Routines(World world) => this.world = world;

    internal bool IsEnding => !world.Root.IsLive;

    internal Routine Start(Node owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps, this);
        running.Add(routine);
        routine.Continue();
        return routine;
    }

    internal void Advance()
    {
        // Those that start during this frame have done their first step already.
        var count = running.Count;

        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            routine.AdvanceFrame(routine.Owner.IsRealTime ? GameTime.Step : world.Time.Delta);
        }

        running.RemoveAll(static routine => !routine.IsRunning);
    }

    // Stopped routines leave the list only at the frame's end: one that they wake may stop others meanwhile.
    internal void StopAll(Node owner)
    {
        for (var i = 0; i < running.Count; i++)
        {
            if (running[i].Owner == owner)
                running[i].Stop();
        }
    }

    internal bool Report(Exception error) => world.Report(error);
}
