/*
 * Runs the timed sounds and gains that go with an item's main effect. Of builds a timeline from
 * the item's id; PazzleItem then runs IEPlay, which yields waits in seconds and hands each beat to
 * Perform as its time comes. Extra shots and seconds are granted only here, while other items do
 * their work after the timeline has ended.
 */
using System.Collections;
using static Vivevu.Rules.Puzzle.PazzleItemManage;
using static Vivevu.Rules.Puzzle.PazzleItemManage.ItemId;

namespace Vivevu.Rules.Puzzle;

/// <summary>What happens while an item's main effect plays. Extra shots and seconds are given on its beats.</summary>
internal sealed class ItemTimeline(params ItemTimeline.Beat[] beats)
{
    private static readonly Beat appear = new(0.3f, "SK_TIME");

    /// <summary>
    /// What a beat does besides playing its cue.
    /// </summary>
    internal enum Act
    {
        None,
        /// <summary>
        /// Adds a single shot, so the timeline needs as many of these beats as the item's Amount.
        /// </summary>
        AddShot,
        /// <summary>
        /// Adds the item's whole Amount in one beat.
        /// </summary>
        AddSeconds,
        Silence,
    }

    /// <summary>
    /// Handed to the scene's ShowMain. Extra shots and time stops number their sizes downwards,
    /// smallest 3 and largest 1; extra time numbers them upwards.
    /// </summary>
    private string? Trigger { get; init; }

    /// <summary>
    /// Holds the rule's timer from the first beat until the effect is hidden.
    /// </summary>
    private bool StopsClock { get; init; }

    /// <summary>Seconds by which the timeline outlasts its effect; below 0 it ends before it.</summary>
    private float Overrun { get; init; }

    /// <summary>The sound with which the bubble in the launcher changes, at the end.</summary>
    private string? ChangeCue { get; init; }

    /// <summary>Bombs have none: they are loaded at once.</summary>
    public static ItemTimeline? Of(ItemId id) => id.Family switch
    {
        ItemAddBubble => new([appear, .. Repeat(id.Amount, first: 1.5f, gap: 0.7f, Act.AddShot)])
        {
            Trigger = $"{4 - id.Size}",
            Overrun = id.Size switch { 1 => -1.5f, 2 => -0.5f, _ => 0 },
        },
        ItemAddTime => new(appear, new(1.7f, "SK_CLOCK", Act.AddSeconds), new(3.5f, null, Act.Silence)) { Trigger = $"{id.Size}" },
        ItemSearch => new(new Beat(0.4f, "SK_TIME"), new(1, "SK_SKILL8")) { StopsClock = true, Overrun = 0.2f },
        ItemReplay or ItemMinusOff => new(appear),
        ItemChangeUp => new([appear, .. Repeat(3, first: 1, gap: 0.5f)]),
        ItemMetal => new(new Beat(0.3f, "SK_KANABO")) { StopsClock = true, ChangeCue = "SK_FIRE" },
        ItemUnlimited => new(appear) { StopsClock = true, ChangeCue = "SK_FIRE" },
        ItemEarthquake => new(new Beat(2, "SK_TIME")) { StopsClock = true, Overrun = -0.8f, ChangeCue = "SK_FIRE" },
        ItemIce => new(appear) { StopsClock = true, ChangeCue = "SK_SF" },
        ItemFire => new(appear) { StopsClock = true, Overrun = -0.8f, ChangeCue = "SK_FIRE" },
        ItemBackLight => new(appear, new(1.3f, "SK_FUSE")) { StopsClock = true },
        ItemHoneycombOff => new(new Beat(0.6f, "SK_TEDAMA2")),
        ItemTimeStop => new(appear, new(1, "SK_CLOCK"), new(1.8f, null, Act.Silence)) { StopsClock = true, Trigger = $"{4 - id.Size}" },
        ItemVacuum => new(appear, new(1.3f, "SK_WIND")) { StopsClock = true },
        ItemHerbicide => new(),
        ItemScoreUp => new([appear, .. Repeat(4, first: 1.35f, gap: 0.25f)]) { Overrun = -0.2f },
        _ => null,
    };

    public IEnumerator IEPlay(PazzleManager stage, PazzleItem item)
    {
        var scene = stage.item.scene;
        // With an effect of 3 seconds, Earthquake's overrun of -0.8 puts the end at 2.2. A scene
        // that returns 0 leaves just the overrun, and the beats then set the length.
        var end = scene.ShowMain(item, Trigger) + Overrun;
        var passed = 0f;

        if (StopsClock)
            stage.rule.isTimerStop = true;

        foreach (var beat in beats)
        {
            // Beats hold times from the start, but a yield waits from now, so only the difference
            // is yielded. Beats at 0.3, 1.7 and 3.5 wait 0.3, 1.4 and 1.8; they must be listed in
            // rising order.
            yield return beat.Seconds - passed;
            passed = beat.Seconds;
            Perform(beat, stage, item.itemId);
        }

        // An end earlier than the last beat adds no wait and cuts no beat off.
        if (end > passed)
            yield return end - passed;

        // Only the sound and the launcher effect; PazzleItem loads the bubble itself once this
        // timeline is over.
        if (ChangeCue is { } cue)
        {
            stage.Sound(cue);
            scene.ShowChange(item);
        }

        scene.HideMain(item);

        if (StopsClock)
            stage.rule.isTimerStop = false;
    }

    /// <summary>
    /// A count of 3 with first 1.5 and gap 0.7 gives beats at 1.5, 2.2 and 2.9.
    /// </summary>
    private static IEnumerable<Beat> Repeat(int count, float first, float gap, Act act = Act.None)
        => Enumerable.Range(0, count).Select(i => new Beat(first + (i * gap), "SK_ATTACH", act));

    private static void Perform(Beat beat, PazzleManager stage, ItemId id)
    {
        // A beat without a cue is silent but still performs its act.
        if (beat.Cue is { } cue)
            stage.Sound(cue);

        if (beat.Act == Act.AddShot)
            stage.rule.AddBubbleRest(1, reload: false);
        else if (beat.Act == Act.AddSeconds)
            stage.rule.AddTimeLimit(id.Amount);
        else if (beat.Act == Act.Silence)
            stage.item.scene.StopSounds();
    }

    /// <param name="Seconds">From the beginning of the effect.</param>
    internal readonly record struct Beat(float Seconds, string? Cue, Act Act = Act.None);
}
