using Vivevu.Engine;

namespace Vivevu.Home;

/// <summary>
/// Panels that go by one after the other, without an end, and follow the finger. A single panel stands still.
/// </summary>
public sealed class InfoBoardScroller : Node
{
    private const float NearEnough = 0.009f;

    private float position;
    private int target;
    private bool isDrag;

    /// <param name="step">From the middle of one panel to that of the next.</param>
    public InfoBoardScroller(float step)
    {
        Step = step;
        Touch.TakesDrag = way => board.Count > 1 && Math.Abs(way.X) > Math.Abs(way.Y);
        Touch.DragBegan = _ => isDrag = true;
        Touch.Dragged = pointer => position -= pointer.Travel.X / Step;
        Touch.DragEnded = _ => OnEndDrag();
        Touch.Wheeled = notches => SetIndex(-Math.Sign(notches));
    }

    public new float Step { get; }

    /// <summary>How fast a panel glides to its place, in shares of the way left per second.</summary>
    public float smooth { get; init; } = 5;

    /// <summary>The part of a panel that a stroke must cross to turn it.</summary>
    public float scrollThreshold { get; init; } = 0.08f;

    /// <summary>Seconds from one panel to the next while nobody touches them.</summary>
    public float autoTime { get; init; } = 5;

    /// <summary>Seconds since the last turn. Below 0, the first panel stays longer.</summary>
    public float timer { get; set; }

    /// <summary>The panels, in their order.</summary>
    public IReadOnlyList<Node> board { get; private set; } = [];

    /// <summary>The panel that shows, or is about to.</summary>
    public int Index => board.Count > 0 ? Wrap(target) : 0;

    /// <summary>Whether panels are on their way; a tap then means nothing.</summary>
    public bool IsMoving => isDrag || Math.Abs(position - target) > 0.02f;

    /// <summary>Raised with the new panel as soon as it is on its way.</summary>
    public Action<int>? Turned { get; set; }

    /// <summary>Takes other panels and shows the first.</summary>
    public void Show(IReadOnlyList<Node> panels)
    {
        foreach (var old in board)
            old.Destroy();

        board = panels;
        position = target = 0;

        foreach (var panel in panels)
            Add(panel);

        Arrange();
        Turned?.Invoke(0);
    }

    /// <summary>Turns on by one panel, or back. Nothing happens under the finger.</summary>
    public void SetIndex(int step)
    {
        if (isDrag || board.Count < 2)
            return;

        timer = 0;
        target += step;
        Turned?.Invoke(Index);
    }

    public override void Update(float seconds)
    {
        timer += seconds;

        if (timer >= autoTime)
            SetIndex(1);

        if (!isDrag && position != target)
        {
            position = MathHelper.Lerp(position, target, Math.Min(smooth * seconds, 1));

            if (Math.Abs(position - target) < NearEnough / Math.Max(board.Count - 1, 1))
                position = target;
        }

        Arrange();
    }

    protected override void OnDisabled()
    {
        isDrag = false;
        position = target;
    }

    private void OnEndDrag()
    {
        isDrag = false;
        var way = position - target;

        if (Math.Abs(way) >= scrollThreshold)
            SetIndex(Math.Sign(way));
    }

    /// <summary>Each panel stands on the side that is nearer, so the last one also lies before the first.</summary>
    private void Arrange()
    {
        for (var i = 0; i < board.Count; i++)
        {
            var way = i - position;
            way -= board.Count * MathF.Round(way / board.Count);
            board[i].Position = new Vector2(way * Step, 0);
            board[i].IsActive = Math.Abs(way) < 1;
        }
    }

    private int Wrap(int index) => ((index % board.Count) + board.Count) % board.Count;
}
