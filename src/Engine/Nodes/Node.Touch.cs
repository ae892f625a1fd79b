namespace Vivevu.Engine;

/// <summary>How a node meets the finger.</summary>
public partial class Node
{
    private Touch? touch;
    private bool? catchesTouch;

    /// <summary>What the node does when it is touched. Whoever sets anything here makes the node catch touches.</summary>
    public Touch Touch => touch ??= new Touch();

    /// <summary>Whether a touch ends here, seen or not, instead of going on to what lies behind.</summary>
    public bool CatchesTouch
    {
        get => catchesTouch ?? touch is not null;
        set => catchesTouch = value;
    }

    /// <summary>Off, touches go through this node and all below it.</summary>
    public bool IsTouchable { get; set; } = true;

    internal bool HasTouch => touch is not null;

    /// <summary>Whether the node is under a place, seen from its pivot; round things override it.</summary>
    protected virtual bool Covers(Vector2 place) => Rect.Contains(place);

    /// <summary>Whether the children can be touched at a place; a clipping frame says no outside its window.</summary>
    protected virtual bool ShowsChildrenAt(Vector2 place) => true;

    /// <summary>Whether none of the frames above hides the node at a place in the world.</summary>
    internal bool IsShownAt(Vector2 worldPlace)
    {
        for (var frame = Parent; frame is not null; frame = frame.Parent)
        {
            if (!frame.ShowsChildrenAt(frame.ToLocal(worldPlace)))
                return false;
        }

        return true;
    }

    /// <summary>The topmost node that catches a touch, itself or below, at a place seen from the parent's pivot.</summary>
    internal Node? FindTouched(Vector2 placeInParent)
    {
        if (!IsLive || !IsTouchable || !Matrix3x2.Invert(LocalMatrix, out var inverse))
            return null;

        var place = inverse.Apply(placeInParent);

        if (ShowsChildrenAt(place))
        {
            var inOrder = children.InDrawOrder();

            for (var i = inOrder.Count - 1; i >= 0; i--)
            {
                if (inOrder[i].FindTouched(place) is { } found)
                    return found;
            }
        }

        return CatchesTouch && Covers(place) ? this : null;
    }
}
