using Vivevu.Engine;

namespace Vivevu.Ui.ReuseScroller;

/// <summary>A row on the screen. It shows one record after the other as the list moves.</summary>
public abstract class BaseCell<T> : Node
{
    /// <summary>The number of the record that is shown, or -1 before the first.</summary>
    public int dataIndex { get; internal set; } = -1;

    public Node rectTransform => this;

    /// <summary>Shows a record. The cell may have shown another one before.</summary>
    public abstract void UpdateContent(T item);
}
