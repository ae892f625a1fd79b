using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Readies an effect from a bundle for drawing among the interface.</summary>
public static class ShaderReset
{
    /// <summary>Changes nothing: one shader draws the whole game, and bundles bring none of their own.</summary>
    public static void Reset(Node obj) => _ = obj;
}
