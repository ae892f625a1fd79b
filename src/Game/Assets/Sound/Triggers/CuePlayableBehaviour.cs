/*
 * Turns each cue of a motion into a call on the sound manager, chosen by the cue's kind. Sounds
 * are first filtered by channel. A voice comes from the cue's own name, from the draw, or from a
 * node near the player, and calls by number go through the SimplePlayAnimation classes. A cue that
 * matches no case is ignored.
 */
using Vivevu.Engine;

namespace Vivevu.Assets.Sound;

/// <summary>Plays what the motions sound like, as their playheads pass.</summary>
public static class CuePlayableBehaviour
{
    public static void Play(MotionPlayer player, MotionCue cue)
    {
        switch (cue.Kind)
        {
            case MotionCueKind.Sound when CuePlayableAsset.IsHeard(cue.Channel):
                SoundManager.PlaySe(cue.Name);
                break;
            case MotionCueKind.Music:
                SoundManager.PlayBgm(cue.Name);
                break;
            // Must stand before the next case, which would otherwise take Gacha_Rare for the name
            // of a voice cue.
            case MotionCueKind.Voice when cue.Name == nameof(CuePlayableVoiceAsset.Type.Gacha_Rare):
                CuePlayableVoiceAsset.Play();
                break;
            case MotionCueKind.Voice when cue.Name.Length > 0:
                SoundManager.PlayVoice(cue.Name);
                break;
            // Only a voice without a name gets here, so its speaker is looked up from the player;
            // if none is found, nothing is heard.
            case MotionCueKind.Voice:
                VoiceOf(player)?.SimplePlayAnimationVoiceStart();
                break;
            case MotionCueKind.Call:
                Call(cue.Name, cue.Number);
                break;
        }
    }

    // Motions may also name a sound by its number.
    private static void Call(string name, int cue)
    {
        // The words come from nameof, so renaming one of these methods also changes the word that
        // motions must use.
        switch (name)
        {
            case nameof(SimplePlayAnimationBGM.SimplePlayAnimationBGMStart):
                SimplePlayAnimationBGM.SimplePlayAnimationBGMStart(cue);
                break;
            case nameof(SimplePlayAnimationSe.SimplePlayAnimationSeStart):
                SimplePlayAnimationSe.SimplePlayAnimationSeStart(cue);
                break;
            case nameof(SimplePlayAnimationSe.SimplePlayAnimationSeStart1):
                SimplePlayAnimationSe.SimplePlayAnimationSeStart1(cue);
                break;
        }
    }

    private static SimplePlayAnimationVoice? VoiceOf(MotionPlayer player)
    {
        // Searches the player's own children first, then climbs to the root, so the nearest holder
        // wins. For a player two levels below the root, three lists of children are searched.
        for (Node? place = player; place is not null; place = place.Parent)
        {
            foreach (var child in place.Children)
            {
                if (child is SimplePlayAnimationVoice voice)
                    return voice;
            }
        }

        return null;
    }
}
