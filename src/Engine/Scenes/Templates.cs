using System.Reflection;

namespace Vivevu.Engine;

/// <summary>
/// Views that can be asked for by name: every class with a <see cref="TemplateAttribute"/>, whatever the name's case.
/// </summary>
public sealed class Templates
{
    private readonly Dictionary<string, Func<Node>> makers = new(StringComparer.OrdinalIgnoreCase);

    public Templates(params IEnumerable<Assembly> assemblies)
    {
        foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()))
        {
            foreach (var template in type.GetCustomAttributes<TemplateAttribute>())
                Add(template.Name, () => (Node)Activator.CreateInstance(type)!);
        }
    }

    public bool Has(string name) => makers.ContainsKey(name);

    public void Add(string name, Func<Node> make)
    {
        if (!makers.TryAdd(name, make))
            throw new ArgumentException($"Two templates are called \"{name}\".", nameof(name));
    }

    /// <summary>A new, switched-off view, or none if no template has the name. Switch it on when it is in its place.</summary>
    public Node? Make(string name)
    {
        if (!makers.TryGetValue(name, out var make))
            return null;

        var node = make();
        node.IsActive = false;
        return node;
    }
}
