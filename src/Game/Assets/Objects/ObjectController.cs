using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>Below a view: carries one thing for whoever finds the view. No view has one.</summary>
public sealed class ObjectController : Node
{
    public object? data { get; set; }

    /// <summary>The thing, or none. Asking for another type than it has is an error.</summary>
    public T? GetData<T>()
        where T : class
        => (T?)data;
}
