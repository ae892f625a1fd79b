using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home.Menus;

/// <summary>
/// Panels that go by one after the other, without an end, and follow the finger. A single panel stands still.
/// </summary>
public sealed class InfoBoardScroller : Node
{
    private const float NearEnough = 0.009f;

    private float position;
    private int target;
    private float timer;
    private float verticalPosition;
    private bool isDrag;

    /// <param name="step">From the middle of one panel to that of the next.</param>
    public InfoBoardScroller(float step)
    {
        Step = step;
        Touch.TakesDrag = way => Math.Abs(way.X) > Math.Abs(way.Y) ? board.Count > 1 : verInfoNum > 0;
        Touch.DragBegan = _ => isDrag = true;
        Touch.Dragged = OnDrag;
        Touch.DragEnded = _ => OnEndDrag();
    }

    public new float Step { get; }

    /// <summary>How fast a panel glides to its place, in shares of the way left per second.</summary>
    public float smooth { get; init; } = 5;

    /// <summary>The part of a panel that a stroke must cross to turn it.</summary>
    public float scrollThreshold { get; init; } = 0.08f;

    /// <summary>Seconds from one panel to the next while nobody touches them.</summary>
    public float autoTime { get; init; } = 5;

    /// <summary>How many times its own height the board can be turned upwards, for panels higher than it.</summary>
    public int verInfoNum { get; init; }

    public int verticalIndex { get; private set; }

    /// <summary>The dots that tell which panel shows.</summary>
    public PageControll? Indicator { get; init; }

    /// <summary>The panels, in their order.</summary>
    public IReadOnlyList<Node> board { get; private set; } = [];

    /// <summary>The panel that shows, or is about to.</summary>
    public int Index => board.Count > 0 ? Wrap(target) : 0;

    /// <summary>Takes other panels and shows the first.</summary>
    public void Show(IReadOnlyList<Node> panels)
    {
        foreach (var old in board)
            old.Destroy();

        board = panels;
        timer = position = target = 0;

        foreach (var panel in panels)
            Add(panel);

        Arrange();
        Indicator?.IsActive = panels.Count > 1;
        Indicator?.pageCount = panels.Count;
        Indicator?.page = 0;
    }

    /// <summary>Turns on by one panel, or back. Nothing happens under the finger.</summary>
    public void SetIndex(int step)
    {
        if (isDrag || board.Count < 2)
            return;

        timer = 0;
        target += step;
        Indicator?.page = Index;
    }

    public override void Update(float seconds)
    {
        timer += seconds;

        if (timer >= autoTime)
            SetIndex(1);

        if (!isDrag)
        {
            position = Glide(position, target, board.Count - 1, seconds);
            verticalPosition = Glide(verticalPosition, verticalIndex, verInfoNum, seconds);
        }

        Arrange();
    }

    protected override void OnDisabled()
    {
        isDrag = false;
        position = target;
    }

    private float Glide(float from, int to, int steps, float seconds)
    {
        var next = MathHelper.Lerp(from, to, Math.Min(smooth * seconds, 1));
        return Math.Abs(next - to) < NearEnough / Math.Max(steps, 1) ? to : next;
    }

    private void OnDrag(Pointer pointer)
    {
        position -= pointer.Travel.X / Step;
        verticalPosition = Math.Clamp(verticalPosition + (pointer.Travel.Y / Size.Y), 0, verInfoNum);
    }

    private void OnEndDrag()
    {
        isDrag = false;
        var way = position - target;

        if (Math.Abs(way) >= scrollThreshold)
            SetIndex(Math.Sign(way));

        if (Math.Abs(verticalPosition - verticalIndex) >= scrollThreshold)
            verticalIndex += Math.Sign(verticalPosition - verticalIndex);
    }

    /// <summary>Each panel stands on the side that is nearer, so the last one also lies before the first.</summary>
    private void Arrange()
    {
        for (var i = 0; i < board.Count; i++)
        {
            var way = i - position;
            way -= board.Count * MathF.Round(way / board.Count);
            board[i].Position = new Vector2(way * Step, verticalPosition * Size.Y);
            board[i].IsActive = Math.Abs(way) < 1;
        }
    }

    private int Wrap(int index) => ((index % board.Count) + board.Count) % board.Count;
}
