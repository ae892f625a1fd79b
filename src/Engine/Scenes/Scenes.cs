using System.Collections;
using System.Reflection;

namespace Vivevu.Engine;

/// <summary>
/// The scenes of a world: trees that come and go as a whole. What was moved to <see cref="Lasting"/> outlives them.
/// </summary>
public sealed class Scenes
{
    private readonly Dictionary<string, Func<Node>> makers = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<Node> open = [];
    private readonly World world;

    internal Scenes(World world)
    {
        this.world = world;
        Stage = world.Root.Add(new Node { Name = "scenes", FillsParent = true });
        Lasting = world.Root.Add(new Node { Name = "lasting", FillsParent = true });
    }

    /// <summary>Below it stand the open scenes.</summary>
    public Node Stage { get; }

    /// <summary>The parent, in front of all scenes, of nodes that outlive them.</summary>
    public Node Lasting { get; }

    /// <summary>The name of the scene that was opened as the only one last.</summary>
    public string Current { get; private set; } = "";

    /// <summary>Learns every class that carries a <see cref="SceneAttribute"/>.</summary>
    public void AddFrom(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            foreach (var scene in type.GetCustomAttributes<SceneAttribute>())
                Add(scene.Name, () => (Node)Activator.CreateInstance(type)!);
        }
    }

    public void Add(string name, Func<Node> make) => makers[name] = make;

    /// <summary>Opens a scene as the only one. The others are gone before its first hook runs.</summary>
    public Node Open(string name)
    {
        var scene = Make(name);
        CloseAll();
        return Show(scene, name);
    }

    /// <summary>Opens a scene in front of those that are there.</summary>
    public Node OpenBeside(string name)
    {
        var scene = Make(name);
        open.Add(scene);
        return Stage.Add(scene);
    }

    /// <summary>Makes a scene in the next frame, and opens it as the only one.</summary>
    public SceneOpening OpenLater(string name)
    {
        var opening = new SceneOpening();
        opening.Begin(Lasting.Run(Steps()));
        return opening;

        IEnumerator Steps()
        {
            yield return null;
            var scene = Make(name);
            CloseAll();
            opening.Scene = Show(scene, name);
        }
    }

    private Node Make(string name)
    {
        if (!makers.TryGetValue(name, out var make))
            throw new ArgumentException($"There is no scene \"{name}\".", nameof(name));

        var scene = make();
        scene.Name = name;
        scene.Fill();
        return scene;
    }

    private Node Show(Node scene, string name)
    {
        Current = name;
        open.Add(scene);
        return Stage.Add(scene);
    }

    private void CloseAll()
    {
        // A scene that is one lasting manager has moved away by itself.
        foreach (var scene in open.Where(scene => scene.Parent == Stage))
            scene.End();

        open.Clear();
        world.NoteChange();
    }
}
