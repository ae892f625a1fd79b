using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Assets.Sound;

/// <summary>Lets a character say one of several things, with a movement before it. Nothing has one; whoever speaks asks <see cref="SoundManager"/>.</summary>
public sealed class PlayRandomVoice : Node
{
    public int characterId { get; init; }
    public IReadOnlyList<int> voiceNumberList { get; init; } = [];
    public MotionPlayer? characterAnimator { get; init; }
    public string animatorTrigger { get; init; } = "0";

    /// <summary>Seconds between the movement and the voice.</summary>
    public float animationDelay { get; init; }

    /// <summary>Which of the voices came last.</summary>
    public int randomNum { get; private set; } = -1;

    public void StartRandomVoice()
    {
        if (World is null || characterId <= 0 || voiceNumberList.Count == 0)
            return;

        randomNum = World.Random.Next(voiceNumberList.Count);
        Run(Speak(voiceNumberList[randomNum]));
    }

    private IEnumerator Speak(int voice)
    {
        characterAnimator?.Trigger(animatorTrigger);
        yield return Wait.Seconds(animationDelay);
        SoundManager.PlayVoice(characterId, voice);
    }
}
