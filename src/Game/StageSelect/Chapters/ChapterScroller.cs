using Vivevu.Assets.Sound;
using Vivevu.Engine;

namespace Vivevu.StageSelect;

/// <summary>Pages side by side. The page nearest to the middle glides there when the finger lets go.</summary>
public sealed class ChapterScroller : ScrollView
{
    private const float smooth = 5;
    private const float scrollThreshold = 0.08f;
    private const float NearEnough = 0.009f;

    private float targetPos;

    public ChapterScroller()
    {
        IsHorizontal = true;
        IsVertical = false;
        RunsOn = false;
        DragEnded = OnEndDrag;
    }

    /// <summary>How many steps there are from the first page to the last.</summary>
    public int horInfoNum { get; set; } = 1;

    public int horizontalIndex { get; private set; }

    /// <summary>The same upwards, for a view that scrolls that way too.</summary>
    public int verInfoNum { get; init; } = 1;

    public int verticalIndex { get; private set; }

    /// <summary>Raised with the page that comes to the middle.</summary>
    public Action<int>? PageChanged { get; set; }

    /// <summary>Under the finger, or still gliding.</summary>
    public bool isScroll => IsDragged || HorizontalPosition != targetPos;

    /// <summary>How far the view is from where it comes to rest, in pages.</summary>
    public float magnification => Math.Abs(HorizontalPosition - targetPos) * horInfoNum;

    private float horPerPage => horInfoNum > 0 ? 1f / horInfoNum : 0;

    private bool SnapsVertically => IsVertical && verInfoNum > 0;

    public void SetIndex(int value)
    {
        value = Math.Clamp(value, 0, horInfoNum);

        if (value != horizontalIndex)
            SoundManager.PlaySe(SE_PACK00.Cue.ALL_SCROLL);

        horizontalIndex = value;
        targetPos = value * horPerPage;
        PageChanged?.Invoke(value);
    }

    /// <summary>Shows a page at once.</summary>
    public void JumpTo(int value)
    {
        horizontalIndex = Math.Clamp(value, 0, horInfoNum);
        HorizontalPosition = targetPos = horizontalIndex * horPerPage;
        PageChanged?.Invoke(horizontalIndex);
    }

    public override void LateUpdate(float seconds)
    {
        base.LateUpdate(seconds);

        if (IsDragged)
        {
            UpdateIndex();
            return;
        }

        if (SnapsVertically)
            GlideVertically();

        if (HorizontalPosition == targetPos)
            return;

        var next = MathHelper.Lerp(HorizontalPosition, targetPos, Math.Min(smooth * GameTime.Step, 1));
        HorizontalPosition = targetPos;

        // Positions are rounded on their way through the content's place, so only the exact goal counts as rest.
        targetPos = HorizontalPosition;

        if (Math.Abs(next - targetPos) >= NearEnough)
            HorizontalPosition = next;
    }

    protected override void Turn(float notches) => SetIndex(horizontalIndex - Math.Sign(notches));

    private void OnEndDrag()
    {
        UpdateIndex();

        if (SnapsVertically && (VerticalPosition * verInfoNum) - verticalIndex is var way && Math.Abs(way) >= scrollThreshold)
            verticalIndex = Math.Clamp(verticalIndex + Math.Sign(way), 0, verInfoNum);
    }

    private void GlideVertically()
    {
        var goal = (float)verticalIndex / verInfoNum;
        var next = MathHelper.Lerp(VerticalPosition, goal, smooth * GameTime.Step);
        VerticalPosition = Math.Abs(next - goal) < NearEnough ? goal : next;
    }

    private void UpdateIndex()
    {
        var nearest = horInfoNum > 0 ? (int)MathF.Round(HorizontalPosition / horPerPage) : 0;

        if (Math.Clamp(nearest, 0, horInfoNum) != horizontalIndex)
            SetIndex(nearest);
    }
}
