using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Covers;

/// <summary>The vines over the board. Their buds hide bubbles, sway, and burst into flower when the vine is cut.</summary>
public sealed class IvyView(PazzleManager play) : Node
{
    private readonly Dictionary<PazzleIvy, Vine> vines = [];

    public override void Update(float seconds)
    {
        Position = play.pazzle.Position.ToPixels();

        foreach (var ivy in play.pazzle.listIvys)
        {
            if (!vines.ContainsKey(ivy))
                vines[ivy] = Add(new Vine(play.pazzle, ivy));
        }

        foreach (var (ivy, vine) in vines)
        {
            if (play.pazzle.listIvys.Contains(ivy))
                continue;

            vine.Run(vine.IESetBreakAnim());
            vines.Remove(ivy);
        }
    }
}
