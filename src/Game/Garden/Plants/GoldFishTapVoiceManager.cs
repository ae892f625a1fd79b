using Vivevu.Assets.Sound;
using Vivevu.Engine;

namespace Vivevu.Garden;

/// <summary>The voices of tapped plants: the better its voice was raised, the finer it sings. One at a time, a second each.</summary>
public sealed class GoldFishTapVoiceManager : Node
{
    /// <summary>The character whose voice all plants have.</summary>
    public const int goldFishId = 12;

    private const int VoiceAStep = 1000;

    private static readonly int[] tigyo_voice = [80];
    private static readonly int[] step_dying = [38, 39, 40];
    private static readonly int[] step_1_ids = [4, 5, 6, 13, 14, 15, 19, 20, 21];
    private static readonly int[] step_2_ids = [22, 23, 24, 25, 26, 27, 31, 32, 33];
    private static readonly int[] step_3_ids = [50, 51, 52, 53, 54, 55, 71, 72, 73];
    private static readonly int[] step_4_ids = [56, 57, 58, 62, 63, 64, 74, 75, 76];
    private static readonly int[] step_5_ids = [83, 84, 85, 86, 87, 88, 92, 93, 94];
    private static readonly int[][] steps = [step_1_ids, step_2_ids, step_3_ids, step_4_ids, step_5_ids];

    private bool isWait;

    public static IReadOnlyList<int> VoicesOf(TrainingManager.GoldfishParam plant) => plant switch
    {
        { IsGrown: false } => tigyo_voice,
        { IsDrooping: true } => step_dying,
        { IsAlive: true } => steps[Math.Clamp(plant.Stats.st_voice / VoiceAStep, 0, steps.Length - 1)],
        _ => [],
    };

    /// <summary>False when nothing is heard.</summary>
    public bool Play(TrainingManager.GoldfishParam plant)
    {
        if (isWait || VoicesOf(plant) is not { Count: > 0 } voices)
            return false;

        isWait = true;
        SoundManager.PlayVoice(goldFishId, voices[World!.Random.Next(voices.Count)]);
        After(1, () => isWait = false);
        return true;
    }
}
