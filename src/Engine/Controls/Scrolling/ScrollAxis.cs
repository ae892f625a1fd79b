namespace Vivevu.Engine;

/// <summary>The motion of a scroll view along one axis.</summary>
internal sealed class ScrollAxis
{
    /// <summary>What is left of the speed after a second of running on.</summary>
    private const float Glide = 0.135f;

    // Critically damped: back at the end in about a third of a second, without swinging.
    private const float SpringSpeed = 16;
    private const float WheelSpeed = 16;

    public float Velocity { get; set; }

    /// <summary>How far the wheel still moves the content.</summary>
    public float Pushed { get; set; }

    /// <summary>How far content stands beyond its ends: positive if there is a gap before it, negative for one behind.</summary>
    public static float Beyond(float content, float length, float window, float windowLength, bool restsAtStart)
    {
        // What is smaller than the window rests at the end on which it hangs.
        if (length <= windowLength)
            return restsAtStart ? content - window : content + length - window - windowLength;

        if (content > window)
            return content - window;

        return Math.Min(content + length - window - windowLength, 0);
    }

    /// <summary>How far rubber gives way to a pull; never further than the window.</summary>
    public static float Stretch(float pull, float window)
        => (1 - (1 / ((Math.Abs(pull) * 0.55f / Math.Max(window, 1)) + 1))) * window * Math.Sign(pull);

    public void Stop() => Velocity = Pushed = 0;

    /// <summary>Notes how the finger moved the content in this frame, so that it can run on.</summary>
    public void Follow(float way) => Velocity = MathHelper.Lerp(Velocity, way / GameTime.Step, 0.25f);

    /// <summary>The way of the next frame.</summary>
    public float Move(float beyond)
    {
        if (beyond != 0)
            return SpringBack(beyond);

        var slide = Pushed * (1 - MathF.Exp(-WheelSpeed * GameTime.Step));
        Pushed = Math.Abs(Pushed) < 0.5f ? 0 : Pushed - slide;
        Velocity = Math.Abs(Velocity) < 5 ? 0 : Velocity * MathF.Pow(Glide, GameTime.Step);
        return slide + (Velocity * GameTime.Step);
    }

    private float Halt(float beyond)
    {
        Stop();
        return -beyond;
    }

    private float SpringBack(float beyond)
    {
        Pushed = 0;

        if (Math.Abs(beyond) < 0.5f && Math.Abs(Velocity) < 5)
            return Halt(beyond);

        var pull = Velocity + (SpringSpeed * beyond);
        var decay = MathF.Exp(-SpringSpeed * GameTime.Step);
        var next = (beyond + (pull * GameTime.Step)) * decay;
        Velocity = (Velocity - (SpringSpeed * pull * GameTime.Step)) * decay;
        return next - beyond;
    }
}
