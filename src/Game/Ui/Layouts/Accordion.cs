using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A heading that slides its contents out below it, and in again. It is closed whenever it appears.</summary>
public sealed class Accordion : SoundButton
{
    private float timer;
    private bool isEffect;

    /// <summary>What slides, inside <see cref="viewport"/>.</summary>
    public required Node contents { get; init; }

    /// <summary>Cuts off what has slid in; its height is the way.</summary>
    public required ClipFrame viewport { get; init; }

    /// <summary>
    /// Hangs by its upper edge on the lower edge of the viewport, whose pivot must lie there; it moves up with the contents.
    /// </summary>
    public Node? following { get; init; }

    /// <summary>Points up while the contents are out.</summary>
    public Node? arrowIcon { get; init; }

    /// <summary>Off, the viewport stays switched on while the contents are in.</summary>
    public bool disableClosedViewport { get; init; } = true;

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
            MoveEffectPlay();
        }
    } = true;

    /// <summary>How far the contents have slid in.</summary>
    public float moveDelta { get; private set; }

    public void Open() => isOpen = true;

    public void Close() => isOpen = false;

    /// <summary>Plays the slide from its beginning.</summary>
    public void MoveEffectPlay()
    {
        (timer, isEffect) = (0, true);
        OperateActiveInViewport();
        MoveTo(0);
    }

    /// <summary>Stops the slide where it is.</summary>
    public void MoveEffectStop()
    {
        (timer, isEffect) = (0, false);
        OperateActiveInViewport();
    }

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
        Close();
        Finish();
    }

    protected override void OnDisabled()
    {
        Close();
        Finish();
        base.OnDisabled();
    }

    private void Finish()
    {
        MoveEffectStop();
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

    private void OperateActiveInViewport() => viewport.IsActive = isOpen || isEffect || !disableClosedViewport;
}
