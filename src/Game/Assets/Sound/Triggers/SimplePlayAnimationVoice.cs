using Vivevu.Engine;

namespace Vivevu.Assets.Sound;

/// <summary>Tells a motion whose voice it plays. It stands beside the motion's player, or anywhere above.</summary>
public sealed class SimplePlayAnimationVoice : Node
{
    private const int None = -1;

    public int targetCharaId { get; private set; } = None;
    public int targetVoiceId { get; private set; } = None;

    public void SetVoice(int character, int voice) => (targetCharaId, targetVoiceId) = (character, voice);

    public void ResetVoiceId() => SetVoice(None, None);

    public void SimplePlayAnimationVoiceStart()
    {
        if (targetCharaId != None)
            SoundManager.PlayVoice(targetCharaId, targetVoiceId);
    }
}
