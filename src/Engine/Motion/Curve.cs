namespace Vivevu.Engine;

/// <summary>A value's course over time: from key to key, each reached in its own way.</summary>
public sealed class Curve
{
    private readonly CurveKey[] keys;

    public Curve(params ReadOnlySpan<CurveKey> keys) => this.keys = keys.ToArray();

    /// <summary>The time of the last key.</summary>
    public float Length => keys[^1].Time;

    public float this[float time]
    {
        get
        {
            if (time < keys[0].Time)
                return keys[0].Value;

            var next = 1;

            while (next < keys.Length && keys[next].Time <= time)
                next++;

            var last = keys[next - 1];

            if (next == keys.Length || keys[next].Ease is not { } ease)
                return last.Value;

            var share = (time - last.Time) / (keys[next].Time - last.Time);
            return last.Value + ((keys[next].Value - last.Value) * ease(share));
        }
    }
}

/// <summary>A value at a time, and the way in which it is reached; without an easing it jumps there.</summary>
public readonly record struct CurveKey(float Time, float Value, Easing? Ease);
