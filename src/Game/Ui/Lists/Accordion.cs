using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A heading that slides its contents out below it, and in again.</summary>
public sealed class Accordion : Button
{
    private float timer;
    private bool isEffect;

    /// <summary>What slides, inside <see cref="viewport"/>.</summary>
    public required Node contents { get; init; }

    /// <summary>Cuts off what has slid in; its height is the way.</summary>
    public required ClipFrame viewport { get; init; }

    /// <summary>Stands below and moves up when the contents are in.</summary>
    public Node? following { get; init; }

    /// <summary>Points up while the contents are out.</summary>
    public Node? arrowIcon { get; init; }

    public float moveTime { get; init; } = 0.2f;

    public Easing timeCurve { get; init; } = Ease.Linear;

    public Action<bool>? onChangeOpen { get; set; }

    /// <summary>Raised when the contents have slid in.</summary>
    public Action? onClosed { get; set; }

    public bool isOpen
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            onChangeOpen?.Invoke(value);
            timer = 0;
            isEffect = true;
            OperateActiveInViewport();
        }
    }

    /// <summary>How far the contents have slid in.</summary>
    public float moveDelta { get; private set; }

    public void Open() => isOpen = true;

    public void Close() => isOpen = false;

    public override void Update(float seconds)
    {
        base.Update(seconds);

        if (!isEffect)
            return;

        timer += seconds;

        if (timer < moveTime)
        {
            MoveTo(timeCurve(timer / moveTime));
            return;
        }

        Finish();

        if (!isOpen)
            onClosed?.Invoke();
    }

    protected override void OnClicked()
    {
        if (isEffect)
            return;

        isOpen = !isOpen;
        base.OnClicked();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Finish();
    }

    protected override void OnDisabled()
    {
        isOpen = false;
        Finish();
        base.OnDisabled();
    }

    private void Finish()
    {
        isEffect = false;
        OperateActiveInViewport();
        MoveTo(1);
    }

    private void MoveTo(float offset)
    {
        var share = Math.Clamp(isOpen ? 1 - offset : offset, 0, 1);
        moveDelta = viewport.Size.Y * share;
        contents.Position = new Vector2(contents.Position.X, moveDelta);
        following?.Position = viewport.Position + new Vector2(0, moveDelta);
        arrowIcon?.Scale = new Vector2(1, MathF.Cos(MathF.PI * (1 - share)));
    }

    private void OperateActiveInViewport() => viewport.IsActive = isOpen || isEffect;
}
