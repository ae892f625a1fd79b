using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A list that comes to rest on one of its items: once it has slowed down, it stops at the nearest.</summary>
public sealed class AdjustableScroller : ScrollView
{
    private const float StopVelocity = 200;
    private const float GlideTime = 0.2f;

    private bool isPositionUpdate;
    private Tween? glide;

    public AdjustableScroller()
    {
        DragBegan = () =>
        {
            glide?.Stop();
            isPositionUpdate = true;
        };
    }

    /// <summary>The way from one item to the next.</summary>
    public required Vector2 itemSize { get; init; }

    /// <summary>How many steps there are to the last item; 0 where the list doesn't rest.</summary>
    public int horInfoNum { get; init; }

    /// <inheritdoc cref="horInfoNum"/>
    public int verInfoNum { get; init; } = 1;

    public int HorizontalIndex => IsHorizontal && horInfoNum > 0 ? (int)MathF.Round(GetSnapPosition().X / -itemSize.X) : 0;

    public int VerticalIndex => IsVertical && verInfoNum > 0 ? (int)MathF.Round(GetSnapPosition().Y / itemSize.Y) : 0;

    /// <summary>Where the content would rest now. It moves to the left and up.</summary>
    public Vector2 GetSnapPosition() => new(
        IsHorizontal && horInfoNum > 0 ? -Nearest(-Content.Position.X, itemSize.X, horInfoNum) : Content.Position.X,
        IsVertical && verInfoNum > 0 ? Nearest(Content.Position.Y, itemSize.Y, verInfoNum) : Content.Position.Y);

    public override void LateUpdate(float seconds)
    {
        base.LateUpdate(seconds);

        if (!isPositionUpdate || IsDragged || Velocity.Length() > StopVelocity)
            return;

        isPositionUpdate = false;
        Stop();
        glide = Content.MoveTo(GetSnapPosition(), GlideTime, Ease.OutQuad);
    }

    private static float Nearest(float way, float step, int steps) => step * Math.Clamp(MathF.Floor((way / step) + 0.5f), 0, steps);
}
