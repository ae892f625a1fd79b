using Vivevu.Engine;

namespace Vivevu.Assets.Tables;

/// <summary>Everything that the player reads, by key; as a node, a label that fills itself once, from its key.</summary>
public sealed class TextTable(string key, TextStyle style) : Label("", style)
{
    public string key { get; } = key;

    public static string Get(string? key, params ReadOnlySpan<object?> args) => TextTableManager.Get(key, args);

    /// <summary>Whether a text exists. Characters have nothing to say where one is missing.</summary>
    public static bool Has(string key) => TextTableManager.Has(key);

    public void Execute() => Text = Get(key);

    protected override void OnCreated()
    {
        base.OnCreated();
        Execute();
    }
}
