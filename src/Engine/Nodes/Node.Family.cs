namespace Vivevu.Engine;

/// <summary>Finding others, and changing places.</summary>
public partial class Node
{
    /// <summary>The place among the siblings; 0 is drawn first, behind the others.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set => Parent?.children.Move(this, value);
    }

    public void BringToFront() => SiblingIndex = int.MaxValue;

    public void SendToBack() => SiblingIndex = 0;

    /// <summary>Ends all children. They are switched off at once, so that a layout gives their room to new ones.</summary>
    public void DestroyChildren()
    {
        foreach (var child in children.Snapshot())
        {
            child.IsActive = false;
            child.Destroy();
        }
    }

    /// <summary>Changes the parent. By default the node stays where it is on the screen.</summary>
    public void MoveTo(Node parent, bool keepPlace = true)
    {
        if (!keepPlace)
        {
            parent.Add(this);
            return;
        }

        var size = Size;
        var place = WorldMatrix;
        parent.Add(this);
        Anchor = parent.Pivot;

        if (HasOwnSize)
            Size = size;

        if (!Matrix3x2.Invert(parent.WorldMatrix, out var inverse))
            return;

        var local = place * inverse;
        LocalPosition = new Vector2(local.M31, local.M32);
        Rotation = MathF.Atan2(local.M12, local.M11) * 180 / MathF.PI;
        var width = MathF.Sqrt((local.M11 * local.M11) + (local.M12 * local.M12));
        var area = (local.M11 * local.M22) - (local.M12 * local.M21);
        Scale = new Vector2(width, width > 0 ? area / width : 0);
    }

    /// <summary>The nearest node of a type on the way up, this one included.</summary>
    public T? Above<T>()
        where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
        {
            if (node is T found)
                return found;
        }

        return null;
    }

    /// <summary>The first node of a type and, if given, a name, in this tree; switched-off ones too.</summary>
    public T? Find<T>(string? name = null)
        where T : class
    {
        if (this is T found && (name is null || string.Equals(Name, name, StringComparison.OrdinalIgnoreCase)))
            return found;

        foreach (var child in children)
        {
            if (child.Find<T>(name) is { } below)
                return below;
        }

        return null;
    }

    /// <inheritdoc cref="Find{T}(string?)"/>
    public Node? Find(string name) => Find<Node>(name);

    /// <summary>All nodes of a type in this tree, from back to front.</summary>
    public IEnumerable<T> All<T>()
        where T : class
    {
        if (this is T own)
            yield return own;

        foreach (var child in children.Snapshot())
        {
            foreach (var found in child.All<T>())
                yield return found;
        }
    }

    /// <summary>Whether this is another node itself, or stands anywhere above it.</summary>
    internal bool IsAtOrAbove(Node? other)
    {
        while (other is not null && other != this)
            other = other.Parent;

        return other is not null;
    }
}
