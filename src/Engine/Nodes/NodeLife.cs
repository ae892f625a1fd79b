using System.Diagnostics.CodeAnalysis;

namespace Vivevu.Engine;

/// <summary>The one test for "is it still there?".</summary>
public static class NodeLife
{
    /// <summary>False for none and for a node that has been destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this Node? node) => node is { IsDestroyed: false };

    /// <summary>The node itself, or none once it has been destroyed.</summary>
    public static T? OrNone<T>(this T? node)
        where T : Node => node.IsAlive() ? node : null;
}
