namespace Vivevu.Engine;

/// <summary>The course of a change: takes and gives a share from 0 to 1, and may swing beyond on the way.</summary>
public delegate float Easing(float share);

/// <summary>The easings that motions name. Each starts at 0 and ends at 1, but for the two that return.</summary>
public static class Ease
{
    private const float Swing = 1.70158f;

    public static float Linear(float t) => t;

    public static float InSine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);

    public static float OutSine(float t) => MathF.Sin(t * MathF.PI / 2);

    public static float InOutSine(float t) => (1 - MathF.Cos(t * MathF.PI)) / 2;

    public static float InQuad(float t) => t * t;

    public static float OutQuad(float t) => Mirror(InQuad, t);

    public static float InOutQuad(float t) => Both(InQuad, t);

    public static float InCubic(float t) => t * t * t;

    public static float OutCubic(float t) => Mirror(InCubic, t);

    public static float InOutCubic(float t) => Both(InCubic, t);

    public static float InQuart(float t) => t * t * t * t;

    public static float OutQuart(float t) => Mirror(InQuart, t);

    public static float InOutQuart(float t) => Both(InQuart, t);

    public static float InExpo(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));

    public static float OutExpo(float t) => Mirror(InExpo, t);

    public static float InBack(float t) => t * t * (((Swing + 1) * t) - Swing);

    public static float OutBack(float t) => Mirror(InBack, t);

    public static float InOutBack(float t) => Both(InBack, t);

    public static float OutElastic(float t)
        => t is <= 0 or >= 1 ? t : 1 + (MathF.Pow(2, -10 * t) * MathF.Sin(((t * 10) - 0.75f) * MathF.PI * 2 / 3));

    public static float InElastic(float t) => Mirror(OutElastic, t);

    public static float OutBounce(float t)
    {
        const float Height = 7.5625f;
        const float Width = 2.75f;

        return t switch
        {
            < 1 / Width => Height * t * t,
            < 2 / Width => (Height * Square(t - (1.5f / Width))) + 0.75f,
            < 2.5f / Width => (Height * Square(t - (2.25f / Width))) + 0.9375f,
            _ => (Height * Square(t - (2.625f / Width))) + 0.984375f,
        };
    }

    public static float InBounce(float t) => Mirror(OutBounce, t);

    /// <summary>Overshoots, swings back and settles, as a spring does.</summary>
    public static float Spring(float t)
        => t >= 1 ? 1 : ((MathF.Sin(t * MathF.PI * (0.2f + (2.5f * t * t * t))) * MathF.Pow(1 - t, 2.2f)) + t) * (1 + (1.2f * (1 - t)));

    /// <summary>Swings out and comes back to 0: for shakes and nods.</summary>
    public static float Punch(float t)
        => t is <= 0 or >= 1 ? 0 : MathF.Pow(2, -10 * t) * MathF.Sin(t * MathF.PI * 2 / 0.3f);

    /// <summary>Up to 1 and back to 0 in one soft wave.</summary>
    public static float Wave(float t) => MathF.Sin(t * MathF.PI);

    /// <summary>The easing of a name, or none.</summary>
    public static Easing? Find(string name) => name.ToLowerInvariant() switch
    {
        "linear" => Linear,
        "insine" => InSine,
        "outsine" => OutSine,
        "inoutsine" => InOutSine,
        "inquad" => InQuad,
        "outquad" => OutQuad,
        "inoutquad" => InOutQuad,
        "incubic" => InCubic,
        "outcubic" => OutCubic,
        "inoutcubic" => InOutCubic,
        "inquart" => InQuart,
        "outquart" => OutQuart,
        "inoutquart" => InOutQuart,
        "inexpo" => InExpo,
        "outexpo" => OutExpo,
        "inback" => InBack,
        "outback" => OutBack,
        "inoutback" => InOutBack,
        "inelastic" => InElastic,
        "outelastic" => OutElastic,
        "inbounce" => InBounce,
        "outbounce" => OutBounce,
        "spring" => Spring,
        "punch" => Punch,
        "wave" => Wave,
        _ => null,
    };

    private static float Square(float value) => value * value;

    private static float Mirror(Easing ease, float t) => 1 - ease(1 - t);

    private static float Both(Easing ease, float t) => t < 0.5f ? ease(t * 2) / 2 : 1 - (ease((1 - t) * 2) / 2);
}
