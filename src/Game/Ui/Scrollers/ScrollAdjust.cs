using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A view that moves on by one step at each stroke, along either axis, and glides there.</summary>
public sealed class ScrollAdjust : ScrollView
{
    private const float smooth = 5;
    private const float scrollThreshold = 0.08f;
    private const float NearEnough = 0.009f;

    private Vector2 targetPos = new(0, 1);

    public ScrollAdjust()
    {
        RunsOn = false;
        DragEnded = UpdateIndex;
    }

    /// <summary>How many steps there are from one end to the other.</summary>
    public int HorInfoNum { get; init; } = 1;

    /// <inheritdoc cref="HorInfoNum"/>
    public int VerInfoNum { get; init; }

    /// <summary>Steps from the left.</summary>
    public int horizontalIndex { get; private set; }

    /// <summary>Steps from the top.</summary>
    public int verticalIndex { get; private set; }

    /// <summary>Moves on by some steps. Nothing happens under the finger.</summary>
    public void SetIndex(int right, int down = 0)
    {
        if (IsDragged)
            return;

        horizontalIndex = Math.Clamp(horizontalIndex + right, 0, HorInfoNum);
        verticalIndex = Math.Clamp(verticalIndex + down, 0, VerInfoNum);
        targetPos = new Vector2(Share(horizontalIndex, HorInfoNum), 1 - Share(verticalIndex, VerInfoNum));
    }

    public override void LateUpdate(float seconds)
    {
        base.LateUpdate(seconds);
        var position = NormalizedPosition;

        if (IsDragged || position == targetPos)
            return;

        position = Vector2.Lerp(position, targetPos, Math.Min(smooth * seconds, 1));
        NormalizedPosition = Vector2.Distance(position, targetPos) < NearEnough ? targetPos : position;
    }

    private static float Share(int index, int steps) => steps > 0 ? (float)index / steps : 0;

    private static int StepOf(float way) => Math.Abs(way) >= scrollThreshold ? Math.Sign(way) : 0;

    private void UpdateIndex() => SetIndex(
        IsHorizontal ? StepOf((HorizontalPosition * HorInfoNum) - horizontalIndex) : 0,
        IsVertical ? StepOf(((1 - VerticalPosition) * VerInfoNum) - verticalIndex) : 0);
}
