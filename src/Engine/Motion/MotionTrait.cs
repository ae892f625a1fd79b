namespace Vivevu.Engine;

/// <summary>
/// What a motion changes of a part. All count from how the part stands at rest: places and angles are added to it,
/// everything else multiplies it.
/// </summary>
public enum MotionTrait
{
    X,
    Y,
    Turn,
    ScaleX,
    ScaleY,
    Alpha,
    Red,
    Green,
    Blue,

    /// <summary>Another picture, as its number among the sheet's pictures; none at rest.</summary>
    Picture,
}

/// <summary>One trait of one part.</summary>
public readonly record struct MotionChannel(int Part, MotionTrait Trait)
{
    public float Rest => Trait switch
    {
        MotionTrait.X or MotionTrait.Y or MotionTrait.Turn => 0,
        MotionTrait.Picture => -1,
        _ => 1,
    };

    /// <summary>Adds a layer to a state. Of two pictures the state's own shows.</summary>
    public float Combine(float value, float other) => Trait switch
    {
        MotionTrait.X or MotionTrait.Y or MotionTrait.Turn => value + other,
        MotionTrait.Picture => value < 0 ? other : value,
        _ => value * other,
    };
}
