/*
 * Plays one care as a coroutine that the caller waits on. Item, sound and hush come at once; the
 * plant's voice and its cheer follow after a second, and the coroutine ends 2.5 seconds after its
 * start.
 */
using System.Collections;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Rules.Features;

namespace Vivevu.Garden;

/// <summary>A care item at work above a plant, and the plant's delight.</summary>
public sealed class CareAnimation : Node
{
    private const float Length = 2.5f;
    private const float TastedAfter = 1;

    // The item stays on the screen above the tallest plant.
    private const float HighestTop = 900;

    public IEnumerator IEPlay(CareItem item, PlantRoom room)
    {
        var sound = item switch
        {
            CareItem.Water => SE_PACK00.Cue.UI_KIN1,
            CareItem.Sake => SE_PACK00.Cue.UI_KIN2,
            CareItem.Manure => SE_PACK00.Cue.UI_KIN5,
            _ => SE_PACK00.Cue.UI_KIN3,
        };

        var name = $"goldfish_care_{(int)item}";
        ShippedPictures.Use(name);
        // A top at 700 is used as it is, one at 1000 is held at 900.
        Position = new(0, Math.Min(room.TopPlace.Y, HighestTop));
        var motion = Add(Motions.Shared.Make(name));
        SoundManager.PlaySe(sound);
        room.Hush();
        yield return Wait.Seconds(TastedAfter);

        TrainingItemVoiceController.Play(item);
        room.Figure.Cheer(Length);
        yield return Wait.Seconds(Length - TastedAfter);
        // The coroutine ends here, but the item stays for another half second, over whatever the
        // caller does next.
        motion.After(0.5f, motion.Destroy);
    }
}
