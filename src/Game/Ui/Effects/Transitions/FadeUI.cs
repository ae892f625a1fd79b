using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Covers the screen with a colour and uncovers it: <c>yield return fade.IEFade(true, Color.Black);</c></summary>
public sealed class FadeUI : UXAnimation
{
    // Seconds for which a closed cover waits for late pictures, at most.
    private const float LongestHold = 1;

    private readonly Node cg;
    private readonly Panel image;
    private float from;
    private float to;
    private float held;

    public FadeUI()
    {
        IsRealTime = true;
        Fill();
        cg = Add(new Node
        {
            Name = "cover",
            FillsParent = true,
            Alpha = 0,
            IsActive = false,
            Children = [image = new Panel { FillsParent = true, Tint = Color.Black, CatchesTouch = true }],
        });
    }

    public Color color
    {
        get => image.Tint;
        set => image.Tint = new Color(value.R, value.G, value.B);
    }

    /// <summary>How much of the screen's picture the cover hides, from 0 to 1.</summary>
    public float Cover
    {
        get => cg.IsActive ? cg.Alpha : 0;
        set
        {
            cg.Alpha = value;
            cg.IsActive = value > 0;
        }
    }

    public override void Play(int delayFrame = 0) => Begin(1, () => base.Play(delayFrame));

    public override void PlayReverse(int delayFrame = 0) => Begin(0, () => base.PlayReverse(delayFrame));

    /// <summary>Covers (true) or uncovers the screen, and ends when that is done.</summary>
    public IEnumerator IEFade(bool isIn, Color color)
    {
        this.color = color;

        if (isIn)
            Play();
        else
            PlayReverse();

        do
            yield return null;
        while (isPlay);
    }

    public override void Update(float seconds)
    {
        if (isPlay && !isOpen && Cover >= 1 && World!.ArePicturesLate && held < LongestHold)
            held += GameTime.Step;
        else
            base.Update(seconds);
    }

    protected override void UpdateOffset(float offset) => cg.Alpha = MathHelper.Lerp(from, to, Math.Clamp(offset, 0, 1));

    protected override void OnClosed() => cg.IsActive = false;

    private void Begin(float goal, Action play)
    {
        from = cg.Alpha;
        to = goal;
        held = 0;
        play();
        cg.IsActive = true;
    }
}
