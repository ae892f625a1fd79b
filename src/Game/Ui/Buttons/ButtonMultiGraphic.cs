using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A button that darkens with all that stands on it. Its children keep their own colours, which are only multiplied.</summary>
public sealed class ButtonMultiGraphic : SoundButton
{
    private const float FadeTime = 0.1f;

    private static readonly Color highlighted = new(255, 244, 230);
    private static readonly Color pressed = new(200, 185, 215);
    private static readonly Color disabled = new Color(170, 155, 200) * 0.7f;

    private Color from = Color.White;
    private Color goal = Color.White;
    private float share = 1;
    private bool isUnderPointer;

    public ButtonMultiGraphic(Action? clicked = null)
        : base(clicked)
    {
        Touch.Entered += _ => Hover(true);
        Touch.Left += _ => Hover(false);
    }

    /// <summary>Off, it is a plain button, for faces that show their state by another picture.</summary>
    public bool IsTinted { get; init; } = true;

    private Color Shown => Color.Lerp(from, goal, share);

    public override void Update(float seconds)
    {
        base.Update(seconds);
        share = Math.Min(share + (GameTime.Step / FadeTime), 1);
    }

    protected override void ShowState()
    {
        from = Shown;
        goal = !IsEnabled ? disabled : IsPressed ? pressed : isUnderPointer ? highlighted : Color.White;
        share = 0;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Hover(false);
        share = 1;
    }

    protected override void DrawAll(Canvas canvas)
    {
        var outer = canvas.Tint;

        if (IsTinted)
            canvas.Tint = outer * Shown;

        base.DrawAll(canvas);
        canvas.Tint = outer;
    }

    private void Hover(bool isOver)
    {
        isUnderPointer = isOver;
        ShowState();
    }
}
