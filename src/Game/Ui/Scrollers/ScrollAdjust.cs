using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A view that moves on by one step at each stroke, along either axis, and glides there.</summary>
public sealed class ScrollAdjust : ScrollView
{
    private const float smooth = 5;
    private const float scrollThreshold = 0.08f;
    private const float NearEnough = 0.009f;

    public ScrollAdjust()
    {
        RunsOn = false;
        DragEnded = UpdateIndex;
    }

    /// <summary>How many steps there are from one end to the other.</summary>
    public int HorInfoNum { get; set; } = 1;

    /// <inheritdoc cref="HorInfoNum"/>
    public int VerInfoNum { get; set; }

    /// <summary>Steps from the left.</summary>
    public int horizontalIndex { get; private set; }

    /// <summary>Steps from the bottom.</summary>
    public int verticalIndex { get; private set; }

    /// <summary>Moves on by some steps. Nothing happens under the finger.</summary>
    public void SetIndex(int right, int up = 0)
    {
        if (IsDragged)
            return;

        horizontalIndex = Math.Clamp(horizontalIndex + right, 0, HorInfoNum);
        verticalIndex = Math.Clamp(verticalIndex + up, 0, VerInfoNum);
    }

    /// <summary>Where the view comes to rest. Along an axis without steps it stays wherever it is.</summary>
    public Vector2 GetSnapPosition() => new(
        IsHorizontal && HorInfoNum > 0 ? (float)horizontalIndex / HorInfoNum : HorizontalPosition,
        VerInfoNum > 0 ? (float)verticalIndex / VerInfoNum : VerticalPosition);

    public override void LateUpdate(float seconds)
    {
        base.LateUpdate(seconds);
        var position = NormalizedPosition;
        var targetPos = GetSnapPosition();

        if (IsDragged || position == targetPos)
            return;

        position = Vector2.Lerp(position, targetPos, Math.Min(smooth * seconds, 1));
        NormalizedPosition = Vector2.Distance(position, targetPos) < NearEnough ? targetPos : position;
    }

    private static int StepOf(float way) => Math.Abs(way) >= scrollThreshold ? Math.Sign(way) : 0;

    private void UpdateIndex() => SetIndex(
        IsHorizontal ? StepOf((HorizontalPosition * HorInfoNum) - horizontalIndex) : 0,
        IsVertical ? StepOf((VerticalPosition * VerInfoNum) - verticalIndex) : 0);
}
