namespace Vivevu.Engine;

/// <summary>
/// What a node does when it is touched. Set what is needed, or add to it with <c>+=</c>:
/// <code>new Sprite("gift") { Touch = { Clicked = _ => Open() } }</code>
/// </summary>
/// <remarks>
/// A press belongs to the topmost node under the finger; if that has no answer, to the nearest one above it that does.
/// Drags and the wheel look for their own answer in the same way, so a list scrolls under a finger that pressed a button.
/// </remarks>
public sealed class Touch
{
    /// <summary>The finger came down.</summary>
    public Action<Pointer>? Down { get; set; }

    /// <summary>The finger went up, or the press ended because it became a drag.</summary>
    public Action<Pointer>? Up { get; set; }

    /// <summary>Pressed and released on the node, without a drag between.</summary>
    public Action<Pointer>? Clicked { get; set; }

    /// <summary>The pointer came over the node, pressed or not; a mouse also hovers.</summary>
    public Action<Pointer>? Entered { get; set; }

    public Action<Pointer>? Left { get; set; }

    /// <summary>The finger came down here or on something in front; a drag may follow.</summary>
    public Action<Pointer>? Grabbed { get; set; }

    public Action<Pointer>? DragBegan { get; set; }

    /// <summary>The finger moved on by <see cref="Pointer.Travel"/>.</summary>
    public Action<Pointer>? Dragged { get; set; }

    public Action<Pointer>? DragEnded { get; set; }

    /// <summary>A quick stroke ended; the direction is one of the four axis directions.</summary>
    public Action<Vector2>? Flicked { get; set; }

    /// <summary>The wheel turned by so many notches; up is positive.</summary>
    public Action<float>? Wheeled { get; set; }

    /// <summary>Says whether a drag that sets out this way is meant for this node. Without it, every drag is.</summary>
    public Func<Vector2, bool>? TakesDrag { get; set; }

    /// <summary>Whether holding the finger down means something else than a tap. What clicks nothing can always be held.</summary>
    public bool CanBeHeld
    {
        get => field || Clicked is null;
        set;
    }

    internal bool AnswersPress => (Down ?? Up ?? Clicked) is not null;

    internal bool AnswersDrag => (DragBegan ?? Dragged ?? DragEnded) is not null;
}
