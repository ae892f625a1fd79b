using Vivevu.Engine;

namespace Vivevu.Stories;

/// <summary>The settings of a story's sounds. Everything that sounds stands below it, and ends with it.</summary>
public sealed class StorySoundHost : Node
{
    /// <summary>Makes the source of one sound; none while the game has no sound.</summary>
    public required Func<SoundSource?> MakeSource { get; init; }

    /// <summary>The cues fade by themselves: a sound starts at its full volume and stops at once.</summary>
    public bool EnableFadeOnData { get; init; } = true;

    /// <summary>The game's own volume settings are enough.</summary>
    public bool IgnoreConfigMasterVolume { get; init; } = true;

    /// <summary>The mixer lowers the music under voices by itself.</summary>
    public bool IgnoreDuckVolume { get; init; } = true;

    /// <summary>The sheet of sounds that name none; empty looks in all of them.</summary>
    public string DefaultQueSheet { get; init; } = "";

    public StoryFile? FindAsset(StoryFileInfo info) => info.Type == StoryFileType.Sound ? new StorySoundAssetFile(info, this) : null;

    public StorySoundManagerSystem OnCreateSoundSystem() => Add(new StorySoundManagerSystem(this));
}
