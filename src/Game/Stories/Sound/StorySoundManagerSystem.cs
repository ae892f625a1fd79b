/*
 * Routes each request to a group by its name, and holds the volumes that the groups share. Nearly
 * all calls go through GetGroupOrCreateIfMissing, so even a stop or a question makes the group.
 * The names also decide how a group behaves, such as whether it plays several labels or gives way
 * to voices.
 */
using Vivevu.Engine;

namespace Vivevu.Stories;

/// <summary>Plays a story's sounds in groups, which are made when they are first named.</summary>
public sealed class StorySoundManagerSystem(StorySoundHost host) : Node
{
    public const string Bgm = "Bgm";
    public const string Ambience = "Ambience";
    public const string Voice = "Voice";
    public const string Se = "Se";

    private readonly Dictionary<string, StorySoundGroup> groupTbl = [];

    public StorySoundHost Host => host;

    public float MasterVolume { get; set; } = 1;

    /// <summary>Further factors for the sounds that carry a tag.</summary>
    public Dictionary<string, float> TaggedVolumes { get; } = [];

    /// <summary>What is left of music and ambience while a voice speaks.</summary>
    public float DuckVolume { get; set; } = 0.5f;

    /// <summary>
    /// Used as the pace of a spring in StorySoundGroup, so the glide takes longer than this to
    /// settle.
    /// </summary>
    public float DuckFadeTime { get; set; } = 0.1f;

    public void Play(string group, string label, StorySoundData data, float fadeInTime = 0, float fadeOutTime = 0)
        => GetGroupOrCreateIfMissing(group).Play(label, data, fadeInTime, fadeOutTime);

    public void Stop(string group, string label, float fadeTime) => GetGroupOrCreateIfMissing(group).Stop(label, fadeTime);

    public bool IsPlaying(string group, string label) => GetGroupOrCreateIfMissing(group).IsPlaying(label);

    public void StopGroup(string group, float fadeTime) => GetGroupOrCreateIfMissing(group).StopAll(fadeTime);

    public void StopGroupIgnoreLoop(string group, float fadeTime) => GetGroupOrCreateIfMissing(group).StopAllIgnoreLoop(fadeTime);

    public void StopAll(float fadeTime)
    {
        foreach (var group in groupTbl.Values)
            group.StopAll(fadeTime);
    }

    /// <summary>
    /// The new volume takes effect in the group's next Update, which jumps to it if the fade time
    /// is 0.
    /// </summary>
    public void SetGroupVolume(string name, float volume, float fadeTime = 0)
    {
        var group = GetGroupOrCreateIfMissing(name);
        (group.groupVolume, group.groupVolumeFadeTime) = (volume, fadeTime);
    }

    public StorySoundGroup GetGroupOrCreateIfMissing(string name)
    {
        if (groupTbl.TryGetValue(name, out var group))
            return group;

        group = Add(new StorySoundGroup(this) { Name = name, autoDestoryPlayer = name is Voice or Se, multiPlay = name == Se });

        // Music and ambience need the Voice group to watch, so it is made along with them. The
        // nested call goes only one level deep, since Voice itself ducks for nothing.
        if (name is Bgm or Ambience)
            group.duckGroups.Add(GetGroupOrCreateIfMissing(Voice));

        return groupTbl[name] = group;
    }
}
