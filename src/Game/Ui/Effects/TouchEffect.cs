using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Lights up where a finger touches the screen, and lets petals and sparks fall along its way. The puzzle has its own.</summary>
public sealed class TouchEffect : Singleton<TouchEffect>
{
    // How far beside the finger's way a trail begins.
    private const float hoodLDist = 14;
    private const float hoodRDist = 14;

    private readonly MotionPlayer eff_touch;
    private readonly MotionPlayer eff_swipe_l;
    private readonly MotionPlayer eff_swipe_r;
    private double instant;
    private bool isRight;

    public TouchEffect()
    {
        isDontDestroy = true;
        Order = 300;
        Fill();
        Pivot = Corner.BottomLeft;
        IsTouchable = false;
        ShippedPictures.Use("eff_touch", "eff_swipe_l", "eff_swipe_r");

        Children =
        [
            eff_touch = Effect("eff_touch"),
            eff_swipe_l = Effect("eff_swipe_l"),
            eff_swipe_r = Effect("eff_swipe_r"),
            new InputMobileSimple { OnSwipe = OnSwipe },
        ];
    }

    /// <summary>The way of a finger from one petal or spark to the next.</summary>
    public float instantLength { get; init; } = 500;

    public override void Update(float seconds)
    {
        if (World!.Scenes.Current == SceneName.Puzzle)
            return;

        if (World.Input.Pointer is { WentDown: true } pointer)
            TouchEmit(pointer.Place);

        if (World.Input is { SecondWentDown: true, SecondFinger: { } second })
            TouchEmit(second);
    }

    public void TouchEmit(Vector2 scrPos) => eff_touch.Burst(scrPos, World!.LookRandom.Next(2) == 0 ? 30 : 0);

    public void OnSwipe(InputMobileSimple.SwipeParam param)
    {
        if (param.length < instant)
        {
            // A new stroke has begun.
            if (param.length < instantLength)
                instant = instantLength;

            return;
        }

        // The effects are drawn for a finger that goes up.
        var way = Vector2.Normalize(-param.dist);
        var turn = MathHelper.ToDegrees(MathF.Atan2(way.Y, way.X)) - 90;
        var right = new Vector2(way.Y, -way.X);

        if (isRight)
            eff_swipe_r.Burst(param.point + (right * hoodRDist), turn);
        else
            eff_swipe_l.Burst(param.point - (right * hoodLDist), turn);

        while (instant <= param.length)
            instant += instantLength;

        isRight = !isRight;
    }

    protected override void OnEnabled() => instant = instantLength;

    private static MotionPlayer Effect(string name)
    {
        var effect = Motions.Shared.Make(name);
        effect.Anchor = Corner.BottomLeft;
        return effect;
    }
}
