namespace Vivevu.Engine;

/// <summary>
/// One running game: a tree of nodes, its clocks, and everything that moves them. It needs no window;
/// whoever owns it calls <see cref="Step()"/> sixty times a second, or as fast as the machine can.
/// </summary>
public sealed class World : IDisposable
{
    private readonly List<(Node Node, bool IsRealTime)> order = [];
    private readonly List<Node> dying = [];
    private bool hasChanged = true;
    private float rest;

    /// <param name="width">The width of the screen in units; y goes up from its lower left corner.</param>
    /// <param name="height">The height that the design is made for; a taller screen may show more.</param>
    public World(float width = 750, float height = 1334)
    {
        Root = new Node { Name = "root", Pivot = Corner.BottomLeft, Size = new(width, height) };
        Routines = new Routines(this);
        Tweens = new Tweens(this);
        Input = new Input(this);
        Root.BecomeRootOf(this);
        Scenes = new Scenes(this);
    }

    /// <summary>Raised for an exception in a hook, a routine or a tween; without a listener it is thrown on.</summary>
    public event Action<Exception>? Failed;

    /// <summary>
    /// Raised with true when the player puts the game away, by minimising or closing its window, and with false when it
    /// comes back. In between nothing moves.
    /// </summary>
    public event Action<bool>? PutAway;

    /// <summary>The window's last frame lacked pictures that are still on their way to the graphics card.</summary>
    public bool ArePicturesLate { get; set; }

    public bool IsPutAway
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            PutAway?.Invoke(value);
        }
    }

    public Node Root { get; }

    public GameTime Time { get; } = new();

    public Routines Routines { get; }

    public Tweens Tweens { get; }

    public Scenes Scenes { get; }

    public Input Input { get; }

#pragma warning disable RS0030 // Until a seeded source is handed in.
    /// <summary>The random source for all that decides something; a test gives it a seed.</summary>
    public Random Random { get; set; } = new();
#pragma warning restore RS0030

    /// <summary>The random source for sparks and idle motions, so that a new look never shifts a seeded play.</summary>
    public Random LookRandom { get; } = new(1);

    /// <summary>Plays on for a while, in whole frames; what is left over counts for the next call.</summary>
    public void Step(float seconds)
    {
        rest += seconds;

        // A hair of tolerance, so that 0.1 s are six frames in spite of rounding.
        while (rest >= GameTime.Step - 0.0001f)
        {
            rest -= GameTime.Step;
            Step();
        }
    }

    /// <summary>Moves everything on by one frame.</summary>
    public void Step()
    {
        Time.Advance();
        Input.Advance();
        ListNodes();

        foreach (var (node, isRealTime) in order)
        {
            try
            {
                node.UpdateFrame(isRealTime ? GameTime.Step : Time.Delta);
            }
            catch (Exception error) when (Failed is not null)
            {
                Failed(error);
            }
        }

        Tweens.Advance();
        Routines.Advance();
        Tweens.ShowStarts();

        foreach (var (node, isRealTime) in order)
        {
            try
            {
                node.LateUpdateFrame(isRealTime ? GameTime.Step : Time.Delta);
            }
            catch (Exception error) when (Failed is not null)
            {
                Failed(error);
            }
        }

        EndDying();
    }

    public void Draw(Canvas canvas) => Root.DrawOn(canvas, Matrix3x2.Identity, 1);

    /// <summary>Destroys every node, so that all their hooks run.</summary>
    public void Dispose() => Root.End();

    internal void NoteChange() => hasChanged = true;

    internal void EndAfterFrame(Node node) => dying.Add(node);

    /// <summary>Hands an error to the listener; false if there is none and the caller should throw.</summary>
    internal bool Report(Exception error)
    {
        Failed?.Invoke(error);
        return Failed is not null;
    }

    /// <summary>
    /// The live nodes of this frame, parents first. The list is kept while the tree doesn't change; a node that
    /// comes later has its first frame next time, one that goes is skipped.
    /// </summary>
    private void ListNodes()
    {
        if (!hasChanged)
            return;

        hasChanged = false;
        order.Clear();
        List(Root, isRealTime: false);
    }

    private void List(Node node, bool isRealTime)
    {
        if (!node.IsLive)
            return;

        isRealTime |= node.IsRealTime;
        order.Add((node, isRealTime));

        foreach (var child in node.Children)
            List(child, isRealTime);
    }

    private void EndDying()
    {
        // A hook may destroy other nodes; they go in the same frame.
        for (var i = 0; i < dying.Count; i++)
        {
            try
            {
                dying[i].End();
            }
            catch (Exception error) when (Failed is not null)
            {
                Failed(error);
            }
        }

        dying.Clear();
    }
}
