using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>What the rest of the play asks about the items in use.</summary>
public sealed class PazzleItemManage
{
    public IItemScene scene { get; set; } = new QuietScene();

    /// <summary>An item is being used: nobody aims or swaps meanwhile.</summary>
    public bool isItemUsing { get; set; }

    /// <summary>An item has changed the bubble to throw.</summary>
    public bool isBubbleChanged { get; set; }

    public int useItemId { get; set; }

    /// <summary>The colour that comes back after the item's bubble.</summary>
    public int RedoBubbleId { get; set; }

    /// <summary>A third bubble waits in the queue.</summary>
    public bool isChangeUp { get; set; }

    public bool isMinusOff { get; set; }

    public bool isHoneycombOff { get; set; }

    /// <summary>Turns for which timer bombs stand still.</summary>
    public int timeStop { get; set; }

    public IEnumerator IERestDecrease() => PlayClock.Nothing;

    private sealed class QuietScene : IItemScene;
}
