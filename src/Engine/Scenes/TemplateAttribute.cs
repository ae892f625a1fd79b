namespace Vivevu.Engine;

/// <summary>Gives a view the name by which others ask for a new one.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class TemplateAttribute(string name) : Attribute
{
    public string Name => name;
}
