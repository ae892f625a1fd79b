/*
 * Picks a voice number for a care item and plays it under the plant's voice id. An item without a
 * case of its own gets the last number.
 */
using Vivevu.Assets.Sound;
using Vivevu.Rules.Features;

namespace Vivevu.Garden;

/// <summary>What a plant says when it tastes a care item.</summary>
public static class TrainingItemVoiceController
{
    private const int esayariWater = 49;
    private const int esayariRiquor = 70;
    private const int esayariHiryo = 97;
    private const int esayariEsa = 9;

    public static void Play(CareItem item) => SoundManager.PlayVoice(GoldFishTapVoiceManager.goldFishId, item switch
    {
        CareItem.Water => esayariWater,
        CareItem.Sake => esayariRiquor,
        CareItem.Manure => esayariHiryo,
        _ => esayariEsa,
    });
}
