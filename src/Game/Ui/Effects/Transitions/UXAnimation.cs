using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// A transition that goes forward or back, in real time. Both ways count from 0 to 1;
/// what that means is up to the subclass.
/// </summary>
public abstract class UXAnimation : Node
{
    private float time;
    private int delayFrame;

    public UXAnimationParam ux { get; init; } = new();

    /// <summary>The direction of the last run: true after <see cref="Play"/>.</summary>
    public bool isOpen { get; private set; }

    public bool isPlay { get; private set; }

    public virtual void Play(int delayFrame = 0) => Start(true, delayFrame);

    public virtual void PlayReverse(int delayFrame = 0) => Start(false, delayFrame);

    public override void Update(float seconds)
    {
        if (!isPlay)
            return;

        if (delayFrame <= 0)
            time += GameTime.Step;

        // A hair of tolerance, so that rounding doesn't cost a frame at the end.
        if (time < ux.animTime - 0.0001f)
        {
            UpdateOffset(delayFrame > 0 ? 0 : ux.animCurve(time / ux.animTime));
        }
        else
        {
            isPlay = false;

            if (isOpen)
                OnOpened();
            else
                OnClosed();

            UpdateOffset(1);
        }

        delayFrame--;
    }

    /// <summary>Shows how far the run has come.</summary>
    protected abstract void UpdateOffset(float offset);

    protected virtual void OnOpened()
    {
    }

    protected virtual void OnClosed()
    {
    }

    protected override void OnEnabled()
    {
        if (ux.playOnEnable)
            Play(1);
    }

    private void Start(bool isForward, int delay)
    {
        isOpen = isForward;
        isPlay = true;
        time = 0;
        delayFrame = delay;
        UpdateOffset(0);
    }
}
