namespace Vivevu.Engine;

/// <summary>
/// Marks a static field that only remembers what was read from the content. All other static state of the game is put
/// back after each test, without being listed anywhere.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ProcessCacheAttribute : Attribute;
