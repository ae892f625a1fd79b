namespace Vivevu.Engine;

/// <summary>Gives a view the name by which others ask for a new one.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class TemplateAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>The view can't run before its caller has filled it, so a drive can't open it alone and needs a test by taps.</summary>
    public bool NeedsSetup { get; init; }
}
