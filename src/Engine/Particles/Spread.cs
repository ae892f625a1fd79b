namespace Vivevu.Engine;

/// <summary>A number that is picked anew each time, from the least to the most.</summary>
public readonly record struct Spread(float Min, float Max)
{
    public static implicit operator Spread(float value) => new(value, value);

    public float Pick(Random random) => Min + ((Max - Min) * random.NextSingle());
}
