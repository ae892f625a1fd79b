using System.Collections;

namespace Vivevu.Engine;

/// <summary>Things that take time and belong to a node.</summary>
public partial class Node
{
    /// <summary>
    /// Starts a routine. It runs at once up to its first wait, and ends with this node or when the node is switched off.
    /// </summary>
    public Routine Run(IEnumerator steps)
    {
        if (!IsLive)
            throw new InvalidOperationException($"{Name} isn't live, so it can't run a routine.");

        return World!.Routines.Start(this, steps);
    }

    /// <summary>Calls back after some seconds of this node's clock.</summary>
    public Routine After(float seconds, Action action)
    {
        return Run(Steps());

        IEnumerator Steps()
        {
            yield return Wait.Seconds(seconds);
            action();
        }
    }

    public void StopRoutines() => World?.Routines.StopAll(this);
}
