using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>A manager that lives once in the game. A second one ends itself; callers test <see cref="instance"/> for none.</summary>
public abstract class Singleton<T> : Node
    where T : Singleton<T>
{
    private static T? registered;

    public static T? instance => registered.OrNone();

    public static int instanceCount => instance is null ? 0 : 1;

    /// <summary>The manager moves in front of the scenes and outlives them.</summary>
    protected bool isDontDestroy { get; init; }

    protected override void OnCreated()
    {
        if (instance is not null)
        {
            Destroy();
            return;
        }

        registered = (T)this;

        if (isDontDestroy)
            World!.Scenes.Lasting.Add(this);
    }

    protected override void OnDestroyed()
    {
        if (registered == this)
            registered = null;
    }
}
