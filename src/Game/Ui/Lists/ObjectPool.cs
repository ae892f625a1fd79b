using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// Lends copies of one view and takes them back, so that long lists and maps make few of them.
/// What is switched off counts as free.
/// </summary>
public sealed class ObjectPool : Node
{
    private readonly List<Node> poolObj = [];

    public ObjectPool(Func<Node>? resource = null, int awakeCreateCount = 0)
    {
        this.resource = resource;

        while (poolObj.Count < awakeCreateCount)
            CreateObject().IsActive = false;
    }

    /// <summary>Makes a new copy.</summary>
    public Func<Node>? resource { get; set; }

    /// <summary>All copies made so far, lent and free.</summary>
    public int instanceCount => poolObj.Count;

    /// <summary>Lends the first free copy, or a new one, as a child of somebody else.</summary>
    public Node GetObject(Node? tgtParent = null, bool worldPositionStays = false)
    {
        var lent = poolObj.Find(static node => !node.IsActive && !node.IsDying) ?? CreateObject();
        lent.MoveTo(tgtParent ?? World!.Scenes.Stage, worldPositionStays);
        lent.IsActive = true;
        return lent;
    }

    public T? GetObject<T>(Node? tgtParent = null, bool worldPositionStays = false)
        where T : class => GetObject(tgtParent, worldPositionStays) as T;

    /// <summary>Takes a copy back. What isn't from here is ended.</summary>
    public void ReturnObject(Node? obj)
    {
        if (!obj.IsAlive())
            return;

        if (!poolObj.Contains(obj))
        {
            obj.Destroy();
            return;
        }

        obj.IsActive = false;
        obj.MoveTo(this);
    }

    public void ReturnObjectAll()
    {
        foreach (var node in poolObj)
            ReturnObject(node);
    }

    protected override void OnEnabled() => poolObj.RemoveAll(static node => node.IsDestroyed);

    private Node CreateObject()
    {
        var made = resource?.Invoke() ?? throw new InvalidOperationException($"The pool {Name} has nothing to copy.");
        poolObj.Add(Add(made));
        return made;
    }
}
