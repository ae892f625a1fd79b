using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>Makes the pieces of one play, in the size of its board, and draws what chance decides about them.</summary>
public sealed class PazzleResources(PazzleManager stage)
{
    // Of 100.
    private const int BudChance = 51;

    private readonly Queue<int> firstBubbles = new(stage.order.FirstBubbles);

    /// <summary>A piece of this kind, which the scene shows from now on.</summary>
    public PazzleBubble CreateBubble(int kind, Vector2 place, bool isUFO = false)
    {
        var piece = new PazzleBubble(stage, kind, place) { isUFO = isUFO };
        stage.scene.OnCreated(piece);
        return piece;
    }

    /// <summary>A plain bubble for the shooter's queue.</summary>
    public PazzleBubble CreateBubble(Vector2 place) => CreateBubble(DrawColour(), place);

    public PazzleCloud CreateCloud(Vector2 place) => new(place, stage.pazzle.BubbleScale);

    /// <summary>A vine with a bud on about every second cell.</summary>
    public PazzleIvy CreateIvy(int ivyId, int row)
        => new(ivyId, row, [.. Enumerable.Range(0, PazzleIvy.Length).Where(_ => stage.random.Next(100) < BudChance)]);

    // After a turn without a score the lowest rows advise the colour; otherwise all colours in play are equal.
    private int DrawColour()
    {
        if (firstBubbles.TryDequeue(out var first))
            return first;

        var advice = stage.player.comboCount == 0 ? stage.pazzle.GetEasytoConnectBubble() : -1;
        return advice >= 0 ? advice : stage.pazzle.AnyColour();
    }
}
