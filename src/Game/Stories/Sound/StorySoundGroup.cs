/*
 * Keeps one player per label and works out the volume that their sounds share. Play finds or makes
 * the label's player, and without multiPlay first stops the players of other labels. Update moves
 * the duck volume and the group volume towards their goals each frame, and the sounds read the
 * product through GetVolume.
 */
using Vivevu.Engine;

namespace Vivevu.Stories;

/// <summary>The music, the voices or the effects of a story: their players by label, and their volume.</summary>
public sealed class StorySoundGroup(StorySoundManagerSystem system) : Node
{
    private const float NearEnough = 0.001f;

    private float groupVolumeVelocity;
    private float duckVelocity;

    public StorySoundHost Host => system.Host;

    /// <summary>Several labels may sound at once.</summary>
    public bool multiPlay { get; set; }

    /// <summary>A player goes when its last sound has ended.</summary>
    public bool autoDestoryPlayer { get; init; }

    public float masterVolume { get; set; } = 1;

    /// <summary>The volume that <see cref="CurrentGroupVolume"/> glides to.</summary>
    public float groupVolume { get; set; } = 1;

    public float groupVolumeFadeTime { get; set; } = 1;

    public float CurrentGroupVolume { get; private set; } = 1;

    /// <summary>While one of these sounds, this group steps back.</summary>
    public List<StorySoundGroup> duckGroups { get; } = [];

    public float DuckVolume { get; private set; } = 1;

    private IEnumerable<StorySoundPlayer> playerList => Children.OfType<StorySoundPlayer>().Where(player => !player.IsDying);

    public void Play(string label, StorySoundData data, float fadeInTime, float fadeOutTime)
    {
        var player = multiPlay ? GetPlayer(label) : GetOnlyOnePlayer(label, fadeOutTime);
        player.Play(data, fadeInTime, fadeOutTime);
    }

    /// <summary>
    /// A label without a player is ignored; none is made for it.
    /// </summary>
    public void Stop(string label, float fadeTime) => FindPlayer(label)?.Stop(fadeTime);

    public void StopAll(float fadeTime) => StopWhere(_ => true, fadeTime);

    /// <summary>
    /// A player with a loop playing is skipped as a whole, so its other sounds go on too.
    /// </summary>
    public void StopAllIgnoreLoop(float fadeTime) => StopWhere(player => !player.IsPlayingLoop, fadeTime);

    public bool IsPlaying() => playerList.Any(player => player.IsPlaying);

    public bool IsPlaying(string label) => FindPlayer(label) is { IsPlaying: true };

    /// <summary>
    /// With both of the host's Ignore settings on, the result is 1. With both off, a group volume
    /// of 0.8 ducked to 0.5 gives 0.4 if the other factors are 1. An unknown tag counts as 1.
    /// </summary>
    public float GetVolume(string tag)
    {
        var volume = Host.IgnoreConfigMasterVolume
            ? 1
            : masterVolume * CurrentGroupVolume * system.MasterVolume * system.TaggedVolumes.GetValueOrDefault(tag, 1);

        return Host.IgnoreDuckVolume ? volume : volume * DuckVolume;
    }

    public override void Update(float seconds)
    {
        var isDucked = !Host.IgnoreDuckVolume && duckGroups.Exists(static group => group.IsPlaying());
        // Each glide needs a velocity of its own, kept between frames; sharing one would mix the
        // two movements.
        DuckVolume = UpdateFade(DuckVolume, isDucked ? system.DuckVolume : 1, system.DuckFadeTime, ref duckVelocity, seconds);
        CurrentGroupVolume = UpdateFade(CurrentGroupVolume, groupVolume, groupVolumeFadeTime, ref groupVolumeVelocity, seconds);
    }

    /// <summary>One step of a critically damped spring, which arrives without swinging over.</summary>
    private static float UpdateFade(float from, float to, float time, ref float velocity, float seconds)
    {
        // The spring only comes ever closer to its goal, so the last thousandth is skipped. A time
        // of zero jumps there and also avoids the division below.
        if (time <= 0 || Math.Abs(to - from) < NearEnough)
        {
            velocity = 0;
            return to;
        }

        // The time sets the pace and isn't a duration: from rest, about 41% of the way is still
        // left once it has passed. From 1 to 0.5 with time 0.1, a step of 0.05 seconds gives
        // stiffness 20, decay 0.368, push 0.5 and a result of about 0.87.
        var stiffness = 2 / time;
        var decay = MathF.Exp(-stiffness * seconds);
        var push = (velocity + (stiffness * (from - to))) * seconds;
        velocity = (velocity - (stiffness * push)) * decay;
        return to + ((from - to + push) * decay);
    }

    private StorySoundPlayer? FindPlayer(string label) => playerList.FirstOrDefault(player => player.Name == label);

    private StorySoundPlayer GetPlayer(string label) => FindPlayer(label) ?? Add(new StorySoundPlayer(this) { Name = label });

    private StorySoundPlayer GetOnlyOnePlayer(string label, float fadeOutTime)
    {
        StopWhere(player => player.Name != label, fadeOutTime);
        return GetPlayer(label);
    }

    private void StopWhere(Func<StorySoundPlayer, bool> isMeant, float fadeTime)
    {
        foreach (var player in playerList.Where(isMeant))
            player.Stop(fadeTime);
    }
}
