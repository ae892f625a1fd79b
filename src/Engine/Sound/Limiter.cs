/*
 * Scales each block by a gain kept between calls, then bends what still stands above the knee, so
 * blocks must come in playing order.
 */
namespace Vivevu.Engine;

/// <summary>Keeps a crowded mix below full scale: it turns down quickly, comes back slowly, and rounds off what is left.</summary>
internal sealed class Limiter
{
    private const float Ceiling = 0.89f;
    private const float Knee = 0.8f;
    private const float Recovery = 0.02f;

    private float gain = 1;

    public void Run(Span<float> samples)
    {
        var peak = 0f;

        foreach (var sample in samples)
            peak = Math.Max(peak, Math.Abs(sample));

        var wanted = peak > Ceiling ? Ceiling / peak : 1;
        // A drop is reached within this block, a rise covers only 2% of the gap: a peak of 1.78
        // asks for 0.5 at once.
        var target = wanted < gain ? wanted : gain + (wanted - gain) * Recovery;

        if (gain == 1 && target == 1 && peak <= Knee)
            return;

        var rise = (target - gain) / samples.Length;

        for (var i = 0; i < samples.Length; i++)
        {
            gain += rise;
            samples[i] = Round(samples[i] * gain);
        }

        // Recovery only creeps towards 1, so it snaps there and quiet blocks can take the early
        // return again.
        gain = target > 0.9999f ? 1 : target;
    }

    private static float Round(float sample)
    {
        var over = Math.Abs(sample) - Knee;

        if (over <= 0)
            return sample;

        // Nears 1 however loud the input: 1.0 is 0.2 over and becomes 0.8 + 0.2 * 0.2 / 0.4 = 0.9.
        var rounded = Knee + (1 - Knee) * over / (over + 1 - Knee);
        return sample < 0 ? -rounded : rounded;
    }
}
