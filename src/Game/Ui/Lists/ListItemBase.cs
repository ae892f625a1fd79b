using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A cell that shows one after the other of many things, by their numbers.</summary>
public abstract class ListItemBase : Node
{
    /// <summary>The number of what the cell shows.</summary>
    public int id { get; private set; }

    /// <summary>The cell's own place among its owner's cells.</summary>
    public int arrayId { get; private set; }

    /// <summary>The drum roll that owns the cell; none in a page list.</summary>
    public SelectableDramroll? parent { get; internal set; }

    public Node rt => this;

    public void SetArrayId(int id) => arrayId = id;

    public void OnUpdateId(int id)
    {
        this.id = id;
        OnUpdate();
    }

    public virtual void OnPointerDown(Pointer pointer) => parent?.OnPointerDown(pointer);

    public virtual void OnPointerUp(Pointer pointer) => parent?.OnPointerUp(pointer);

    public virtual void OnDrag(Pointer pointer) => parent?.OnDrag(pointer);

    /// <summary>Shows what <see cref="id"/> stands for. It may be beyond the end; then there is nothing to show.</summary>
    public virtual void OnUpdate()
    {
    }

    public virtual void SetColor(Color col)
    {
    }

    /// <summary>The cell is the one in the middle.</summary>
    public virtual void OnCenter()
    {
    }

    public virtual void OnNotCenter()
    {
    }
}
