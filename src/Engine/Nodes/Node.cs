namespace Vivevu.Engine;

/// <summary>
/// Anything that lives in the game: a screen, a button, a bubble, a manager. It has a place in its
/// parent, children drawn in order, and hooks that follow its life:
/// <see cref="OnCreated"/>, <see cref="OnEnabled"/>, <see cref="OnStarted"/>, then <see cref="Update"/> and
/// <see cref="LateUpdate"/> each frame, <see cref="OnDisabled"/>, <see cref="OnDestroyed"/>.
/// </summary>
/// <example>
/// A view is a tree of initialisers:
/// <code>
/// Children =
/// [
///     new Sprite("panel") { Size = new(600, 400) },
///     title = new Label("ミッション") { Anchor = Corner.Top, Position = new(0, -40) },
/// ];
/// </code>
/// </example>
public partial class Node
{
    private readonly NodeList children;
    private string? name;
    private bool isActive = true;
    private bool isCreated;
    private bool isStarted;
    private bool isRealTime;
    private Life life;

    public Node() => children = new NodeList(this);

    private enum Life
    {
        Alive,
        Dying,
        Dead,
    }

    /// <summary>The name by which others find this node; the class name if none is given.</summary>
    public string Name
    {
        get => name ?? GetType().Name;
        set => name = value;
    }

    /// <summary>The children, from back to front. An initialiser may fill it: <c>Children = [a, b]</c>.</summary>
    public NodeList Children
    {
        get => children;
        init => value.MoveAllTo(children);
    }

    public Node? Parent { get; private set; }

    /// <summary>The world in which this node lives, or none while its tree stands alone.</summary>
    public World? World { get; private set; }

    /// <summary>The node's own switch. Off, the node and all below it are neither updated, drawn nor touched.</summary>
    public bool IsActive
    {
        get => isActive;
        set
        {
            if (isActive == value)
                return;

            isActive = value;
            Settle();
        }
    }

    /// <summary>Whether the node and everything above it is switched on, in a living world.</summary>
    public bool IsLive { get; private set; }

    /// <summary>True from <see cref="Destroy"/> on; the node itself goes at the end of the frame.</summary>
    public bool IsDying => life != Life.Alive;

    /// <summary>True once the node is gone for good. <see cref="NodeLife.IsAlive"/> also takes none.</summary>
    public bool IsDestroyed => life == Life.Dead;

    /// <summary>This node and all below it live in unscaled time, as popups over a halted game do.</summary>
    public bool IsRealTime
    {
        get => isRealTime || Parent is { IsRealTime: true };
        set
        {
            isRealTime = value;
            World?.NoteChange();
        }
    }

    /// <summary>Adds a child in front of the others and returns it.</summary>
    public T Add<T>(T child)
        where T : Node
    {
        children.Add(child);
        return child;
    }

    /// <summary>Takes the node and all below it out of the game at the end of this frame.</summary>
    public void Destroy()
    {
        if (life != Life.Alive)
            return;

        life = Life.Dying;

        if (World is { } world)
            world.EndAfterFrame(this);
        else
            End();
    }

    /// <summary>Plays this node's world on, or gives a lone node a quiet world of its own first; for tests and tools.</summary>
    public void Step(float seconds)
    {
        var world = World ?? new World();

        if (World is null)
            world.Root.Add(this);

        world.Step(seconds);
    }

    /// <summary>Draws this node alone; its place, tint and opacity are already set on the canvas.</summary>
    public virtual void Draw(Canvas canvas)
    {
    }

    /// <summary>Moves the node on by one frame; <paramref name="seconds"/> is 0 while the game is halted.</summary>
    public virtual void Update(float seconds)
    {
    }

    /// <summary>Runs after every node's <see cref="Update"/>, routines and tweens of the frame.</summary>
    public virtual void LateUpdate(float seconds)
    {
    }

    /// <summary>Runs once, when the node first becomes live.</summary>
    protected virtual void OnCreated()
    {
    }

    /// <summary>Runs each time the node becomes live.</summary>
    protected virtual void OnEnabled()
    {
    }

    /// <summary>Runs once, right before the first <see cref="Update"/>.</summary>
    protected virtual void OnStarted()
    {
    }

    /// <summary>Runs each time the node stops being live. Its routines have ended by then.</summary>
    protected virtual void OnDisabled()
    {
    }

    /// <summary>Runs once, at the end, if the node was ever live.</summary>
    protected virtual void OnDestroyed()
    {
    }

    internal void UpdateFrame(float seconds)
    {
        if (!IsLive)
            return;

        if (!isStarted)
        {
            isStarted = true;
            OnStarted();
        }

        if (IsLive)
            Update(seconds);
    }

    internal void LateUpdateFrame(float seconds)
    {
        if (!IsLive || !isStarted)
            return;

        LateUpdate(seconds);
        CheckPicture();
    }

    internal void SetParent(Node? parent)
    {
        Parent = parent;
        Enter(parent?.World);
        Settle();
    }

    internal void BecomeRootOf(World world)
    {
        Enter(world);
        Settle();
    }

    /// <summary>Ends the node and all below it: disabled first, then destroyed, then out of the tree.</summary>
    internal void End()
    {
        if (life == Life.Dead)
            return;

        isActive = false;
        Settle();
        Parent?.children.Forget(this);
        Die();
    }

    private void Die()
    {
        life = Life.Dead;

        for (var i = 0; i < children.Count; i++)
            children[i].Die();

        if (isCreated)
            OnDestroyed();

        children.ForgetAll();
        Parent = null;
        World = null;
    }

    private void Enter(World? world)
    {
        if (World == world)
            return;

        // A node leaves its world while it still knows it, so that its hooks can clean up.
        if (World is { } old)
        {
            if (IsLive)
                Sleep();

            old.NoteChange();
        }

        World = world;

        for (var i = 0; i < children.Count; i++)
            children[i].Enter(world);
    }

    /// <summary>Brings <see cref="IsLive"/> in line with the switches above, running the hooks on the way.</summary>
    private void Settle()
    {
        World?.NoteChange();
        var shouldLive = isActive && life != Life.Dead && (Parent is null ? World?.Root == this : Parent.IsLive);

        if (shouldLive == IsLive)
            return;

        if (shouldLive)
            Wake();
        else
            Sleep();
    }

    private void Wake()
    {
        IsLive = true;

        if (!isCreated)
        {
            isCreated = true;
            OnCreated();
        }

        // The hook may have switched the node off again.
        if (IsLive)
            OnEnabled();

        // A child may move away or bring others while it wakes.
        foreach (var child in children.Snapshot())
            child.Settle();
    }

    private void Sleep()
    {
        IsLive = false;
        World?.Routines.StopAll(this);
        OnDisabled();

        foreach (var child in children.Snapshot())
        {
            if (child.IsLive && child.Parent == this && !IsLive)
                child.Sleep();
        }
    }
}
