namespace Vivevu.Stories;

/// <summary>What a new sound does to the one that plays under its label.</summary>
public enum SoundPlayMode
{
    /// <summary>Both sound.</summary>
    Add,

    /// <summary>One fades into the other.</summary>
    Replay,

    /// <summary>The same sound goes on; another one follows when the old one has faded.</summary>
    NotPlaySame,
}

/// <summary>A sound as a story asks for it.</summary>
public sealed record StorySoundData(StoryFile? File, SoundPlayMode PlayMode, bool IsLoop = false, float Volume = 1, string Tag = "");
