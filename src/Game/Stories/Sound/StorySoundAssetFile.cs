using System.Collections;
using Vivevu.Assets.Sound;

namespace Vivevu.Stories;

/// <summary>Names a cue. Only a voice's sheet may have to be loaded for it, and that stays after the story.</summary>
public sealed class StorySoundAssetFile(StoryFileInfo info, StorySoundHost host) : StoryFile
{
    public string CueName { get; } = info.BareName;

    public string CueSheet { get; } = info.CueSheet ?? host.DefaultQueSheet;

    public override IEnumerator LoadAsync()
    {
        if (!SoundManagerUtil.IsVoice(CueName) && !SoundManagerUtil.IsVoiceLoading(CueSheet))
            yield return SoundManagerUtil.IEAddCueVoice(CueSheet, host);

        IsLoadEnd = true;
    }
}
