using Vivevu.Engine;

namespace Vivevu.Assets.Sound;

/// <summary>Starts its music each time it appears. Nothing has one; scenes ask <see cref="SoundManager"/> for theirs.</summary>
public sealed class EnableBGMPlayer : Node
{
    public BGM_PACK00.Cue bgmCue { get; init; }

    protected override void OnEnabled()
    {
        if (bgmCue != SoundManager.DummyBGMCue)
            SoundManager.PlayBgm(bgmCue);
    }
}
