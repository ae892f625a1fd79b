namespace Vivevu.Engine;

/// <summary>How something gives way under a finger and springs back, in real time.</summary>
public sealed class PressMotion
{
    private const float PressTime = 0.06f;
    private const float ReleaseTime = 0.18f;
    private const float PressedSize = 0.94f;

    // Swings a little beyond full size before it comes to rest: 4 % at the highest point.
    private const float Overshoot = 0.04f;

    private float age = ReleaseTime;
    private float start = 1;
    private bool isPressed;
    private bool mustRelease;

    public float Scale { get; private set; } = 1;

    public bool IsAtRest => !isPressed && age >= ReleaseTime;

    public void Press()
    {
        mustRelease = false;

        if (!isPressed)
            Begin(pressed: true);
    }

    /// <summary>Lets go, but never before the press could be seen.</summary>
    public void Release() => mustRelease = isPressed;

    public void Reset()
    {
        isPressed = mustRelease = false;
        age = ReleaseTime;
        Scale = 1;
    }

    public void Advance(float seconds)
    {
        if (IsAtRest)
            return;

        age += seconds;

        if (isPressed)
        {
            Scale = MathHelper.Lerp(start, PressedSize, Ease.OutQuad(Math.Min(age / PressTime, 1)));

            if (mustRelease && age >= PressTime)
                Begin(pressed: false);

            return;
        }

        var share = Math.Min(age / ReleaseTime, 1);
        Scale = MathHelper.Lerp(start, 1, Ease.OutQuad(Math.Min(share * 2, 1))) + (Overshoot * Ease.Wave(share));
    }

    private void Begin(bool pressed)
    {
        isPressed = pressed;
        mustRelease = false;
        start = Scale;
        age = 0;
    }
}
