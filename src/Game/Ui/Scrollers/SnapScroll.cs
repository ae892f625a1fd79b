using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Pages side by side: each stroke of the finger turns one, and the content glides onto it in real time.</summary>
public sealed class SnapScroll : ScrollView
{
    private const float NearEnough = 0.009f;

    private float targetPos;
    private bool isInit;

    public SnapScroll()
    {
        IsHorizontal = true;
        IsVertical = false;
        RunsOn = false;
        DragEnded = OnEndDrag;
    }

    public PageControll? pageControll { get; init; }

    /// <summary>Shown only if there is more than one page.</summary>
    public Button? btnLeft { get; init; }

    /// <inheritdoc cref="btnLeft"/>
    public Button? btnRight { get; init; }

    /// <summary>Set it, and fill the content, before <see cref="Init"/>.</summary>
    public int pageCountHor { get; set; } = 1;

    /// <summary>How fast the content glides, in shares of the way left per second.</summary>
    public float smooth { get; init; } = 5;

    /// <summary>The part of a page that a stroke must cross to turn it.</summary>
    public float scrollThreshold { get; init; } = 0.08f;

    /// <summary>Raised with the new page, before the content glides there.</summary>
    public Action<int>? onChangeIndex { get; set; }

    public int horizontalIndex { get; private set; }

    private float PerPage => pageCountHor > 1 ? 1f / (pageCountHor - 1) : 0;

    /// <summary>Shows the first page.</summary>
    public void Init()
    {
        var hasPages = pageCountHor > 1;
        IsHorizontal = hasPages;
        btnLeft?.IsActive = hasPages;
        btnRight?.IsActive = hasPages;
        pageControll?.IsActive = hasPages;
        SetIndex(0);
        HorizontalPosition = targetPos;
        isInit = true;
    }

    /// <summary>Turns to a page, or to the nearest one that there is. Nothing happens under the finger.</summary>
    public void SetIndex(int value)
    {
        if (IsDragged)
            return;

        value = Math.Clamp(value, 0, Math.Max(pageCountHor - 1, 0));

        if (value != horizontalIndex && onChangeIndex is not null)
        {
            UiSound.Play(UiSound.Scroll);
            onChangeIndex(value);
        }

        horizontalIndex = value;
        targetPos = value * PerPage;
        IndicatorSwitch();
    }

    public void IndexRight() => SetIndex(horizontalIndex + 1);

    public void IndexLeft() => SetIndex(horizontalIndex - 1);

    public override void LateUpdate(float seconds)
    {
        base.LateUpdate(seconds);

        if (!isInit || IsDragged || !IsHorizontal || HorizontalPosition == targetPos)
            return;

        var next = MathHelper.Lerp(HorizontalPosition, targetPos, Math.Min(smooth * GameTime.Step, 1));
        HorizontalPosition = Math.Abs(next - targetPos) < NearEnough ? targetPos : next;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnLeft?.Clicked += IndexLeft;
        btnRight?.Clicked += IndexRight;
    }

    protected override void Turn(float notches) => SetIndex(horizontalIndex - Math.Sign(notches));

    private void OnEndDrag()
    {
        var pages = isInit && PerPage > 0 ? (HorizontalPosition / PerPage) - horizontalIndex : 0;

        if (Math.Abs(pages) >= scrollThreshold)
            SetIndex(horizontalIndex + Math.Sign(pages));
    }

    private void IndicatorSwitch()
    {
        if (pageControll is not { } dots)
            return;

        dots.pageCount = pageCountHor;
        dots.page = horizontalIndex;
    }
}
