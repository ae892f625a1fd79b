using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A list that comes to rest on the nearest item once it has slowed down. Until <see cref="Init"/> it is a plain one.</summary>
/// <remarks>
/// It counts how far the content has moved up and to the right of its place, so a horizontal list hangs on its right end
/// and goes on to the left.
/// </remarks>
public sealed class AdjustableScroller : ScrollView
{
    private const float StopVelocity = 200;

    private Node? itemRect;
    private Node? viewRect;
    private int horInfoNum = 1;
    private int verInfoNum = 1;
    private bool isPositionUpdate;

    public AdjustableScroller()
    {
        DragBegan = () => isPositionUpdate = viewRect is not null;
        DragEnded = UpdateIndex;
    }

    /// <summary>Kept for the owner; the resting doesn't use it.</summary>
    public float AdjustDist { get; set; } = 0.1f;

    /// <summary>The whole items that had passed to the right when the finger let go.</summary>
    public int HorizontalIndex { get; set => field = Math.Clamp(value, 0, horInfoNum); }

    /// <summary>The whole items that had passed upwards when the finger let go.</summary>
    public int VerticalIndex { get; set => field = Math.Clamp(value, 0, verInfoNum); }

    public bool IsEnableHorizontal => IsHorizontal && horInfoNum > 0;

    public bool IsEnableVertical => IsVertical && verInfoNum > 0;

    private Vector2 Way => viewRect?.Position ?? Vector2.Zero;

    private Vector2 ItemSize => Vector2.Max(itemRect?.Size ?? Vector2.One, Vector2.One);

    /// <param name="adjustDist">See <see cref="AdjustDist"/>.</param>
    /// <param name="itemRect">Any item; its size is the step.</param>
    /// <param name="viewRect">The content that moves.</param>
    /// <param name="hItemNum">Steps to the last item on the left.</param>
    /// <param name="vItemNum">Steps to the last item below.</param>
    public void Init(float adjustDist, Node itemRect, Node viewRect, int hItemNum, int vItemNum)
    {
        (AdjustDist, this.itemRect, this.viewRect) = (adjustDist, itemRect, viewRect);
        (horInfoNum, verInfoNum) = (Math.Max(hItemNum, 0), Math.Max(vItemNum, 0));
    }

    public float GetVelocity() => IsEnableVertical ? -Velocity.Y : Velocity.X;

    /// <summary>Where the content would rest now.</summary>
    public Vector2 GetSnapPosition() => new(
        IsEnableHorizontal ? Nearest(Way.X, ItemSize.X, horInfoNum) : 0,
        IsEnableVertical ? Nearest(Way.Y, ItemSize.Y, verInfoNum) : 0);

    public override void LateUpdate(float seconds)
    {
        if (isPositionUpdate && !IsDragged && Math.Abs(GetVelocity()) <= StopVelocity)
        {
            isPositionUpdate = false;
            Stop();
            viewRect!.Position = GetSnapPosition();
        }

        base.LateUpdate(seconds);
    }

    private static float Nearest(float way, float step, int steps) => step * Math.Clamp(MathF.Floor((way / step) + 0.5f), 0, steps);

    private void UpdateIndex()
    {
        if (IsEnableHorizontal)
            HorizontalIndex = (int)(Way.X / ItemSize.X);

        if (IsEnableVertical)
            VerticalIndex = (int)(Way.Y / ItemSize.Y);
    }
}
