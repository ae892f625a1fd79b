using System.Collections;
using System.Runtime.CompilerServices;

namespace Vivevu.Engine;

/// <summary>The children of a node, from back to front.</summary>
[CollectionBuilder(typeof(NodeList), nameof(Of))]
public sealed class NodeList : IReadOnlyList<Node>
{
    private readonly Node? owner;
    private readonly List<Node> nodes = [];
    private List<Node>? drawOrder;
    private List<Node>? sorted;
    private Node[]? snapshot;

    internal NodeList(Node? owner) => this.owner = owner;

    public int Count => nodes.Count;

    public Node this[int index] => nodes[index];

    /// <summary>A loose list, to be taken over by the node that is being made.</summary>
    public static NodeList Of(ReadOnlySpan<Node> nodes)
    {
        var list = new NodeList(null);
        list.nodes.AddRange(nodes);
        return list;
    }

    public void Add(Node child) => Insert(nodes.Count, child);

    /// <summary>Puts a child at a place among its siblings; one that has another parent leaves it.</summary>
    public void Insert(int index, Node child)
    {
        if (owner is null)
        {
            nodes.Insert(index, child);
            return;
        }

        ObjectDisposedException.ThrowIf(owner.IsDestroyed || child.IsDestroyed, child);

        if (child.IsAtOrAbove(owner))
            throw new InvalidOperationException($"{child.Name} can't be placed below itself.");

        child.Parent?.Children.Forget(child);
        nodes.Insert(Math.Min(index, nodes.Count), child);
        Reorder();
        child.SetParent(owner);
    }

    public int IndexOf(Node child) => nodes.IndexOf(child);

    public Enumerator GetEnumerator() => new(nodes);

    IEnumerator<Node> IEnumerable<Node>.GetEnumerator() => nodes.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => nodes.GetEnumerator();

    internal void MoveAllTo(NodeList other)
    {
        foreach (var node in nodes)
            other.Add(node);
    }

    internal void Move(Node child, int index)
    {
        nodes.Remove(child);
        nodes.Insert(Math.Clamp(index, 0, nodes.Count), child);
        Reorder();
    }

    internal bool Forget(Node child)
    {
        Reorder();
        return nodes.Remove(child);
    }

    internal void ForgetAll()
    {
        Reorder();
        nodes.Clear();
    }

    internal void Reorder()
    {
        drawOrder = null;
        snapshot = null;
        owner?.World?.NoteChange();
    }

    /// <summary>The children as they are now, to go through while the list may change. The copy serves until it does.</summary>
    internal Node[] Snapshot() => snapshot ??= [.. nodes];

    /// <summary>The children by <see cref="Node.Order"/>; equal ones keep their place among each other.</summary>
    internal List<Node> InDrawOrder()
    {
        if (drawOrder is not null)
            return drawOrder;

        var isPlain = true;

        foreach (var node in nodes)
            isPlain &= node.Order == 0;

        return drawOrder = isPlain ? nodes : Sort();
    }

    // By insertion, which keeps equal ones in their order and needs no new list each time that a child comes or goes.
    private List<Node> Sort()
    {
        sorted ??= [];
        sorted.Clear();

        foreach (var node in nodes)
        {
            var place = sorted.Count;

            while (place > 0 && sorted[place - 1].Order > node.Order)
                place--;

            sorted.Insert(place, node);
        }

        return sorted;
    }

    /// <summary>Enumerates the list without allocating.</summary>
    public struct Enumerator
    {
        private readonly List<Node> nodes;
        private int index = -1;

        internal Enumerator(List<Node> nodes) => this.nodes = nodes;

        public readonly Node Current => nodes[index];

        public bool MoveNext() => ++index < nodes.Count;
    }
}
