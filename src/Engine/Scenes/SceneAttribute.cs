namespace Vivevu.Engine;

/// <summary>Gives a scene's class the name by which others open it.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class SceneAttribute(string name) : Attribute
{
    public string Name => name;
}
