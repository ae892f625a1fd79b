/*
 * Adds an event's parts to the stage map and plays what follows a completed lap. IELoad has to
 * finish first, as it fetches the effects and the title and then shows the header. Begin then
 * chooses between the lap's celebration and the prologue. The celebration stamps the lap, shows a
 * reward if the table has one for it, and plays a story if there is one, each waiting for the one
 * before. EventResources' isMinimapMaxStageClear says that a lap has just been completed, and
 * Begin clears it.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>All that makes the stage map an event's: its header, the prologue, and what follows a complete lap.</summary>
public sealed class MiniMapEvent : Node
{
    private const string effRes_clear = "ev_eff_minimap_clear";
    private const string effRes_reward = "ev_eff_minimap_reward";

    // Beyond this the outer stages would leave the screen.
    private const float MostMapScale = 1.19f;

    private readonly EventTitleSprite title;
    private readonly MiniMapHeader header;
    /// <summary>
    /// Kept for as long as this node lives, so reopening the map doesn't start the prologue again.
    /// </summary>
    private bool isPlayedPrologue;

    public MiniMapEvent()
    {
        Fill();
        Children = [new EventWatch(), title = new EventTitleSprite(), header = new MiniMapHeader { IsActive = false }];
    }

    /// <summary>How many laps the player has completed.</summary>
    public static int Laps => EventResources.instance?.GetClearData(EventType.MiniMap)?.param1 ?? 0;

    /// <summary>The map can't be scrolled, so it grows to fill a taller screen.</summary>
    public static float MapScale => Math.Min(DrawMeasure.instance?.aspect.Y ?? 1, MostMapScale);

    /// <summary>Whether a story follows a stage in this lap.</summary>
    public static bool HasStory(int stage)
        => stage == EventRules.MapStages && EventStageTableManager.instance!.FindStory(Laps + 1, out _, out _);

    public IEnumerator IELoad()
    {
        var itemPictures = ItemResources.LoadItemSprites();

        // Only the celebration plays these two effects, so they are fetched only when a lap is
        // waiting to be celebrated.
        if (EventResources.instance!.isMinimapMaxStageClear)
        {
            yield return AssetBundleManager.instance!.IECachAssetBundle(null, AB_Category.Main, effRes_clear);
            yield return AssetBundleManager.instance.IECachAssetBundle(null, AB_Category.Main, effRes_reward);
        }

        yield return EventStageTableManager.IELoadAssetBundle();
        yield return title.IELoad();
        yield return itemPictures;
        // Shown only now, because SetEventButton takes the title's picture that has just been
        // loaded.
        header.IsActive = true;
        header.SetEventButton();
    }

    /// <summary>Runs each time that the map has opened.</summary>
    public void Begin()
    {
        var events = EventResources.instance!;

        // After the event's end neither flag is touched and nothing plays.
        if (EventResources.HasEnded)
            return;

        // A completed lap comes before the prologue. Both flags are then settled in either case,
        // so the celebration runs once and also counts as the prologue played.
        if (events.isMinimapMaxStageClear)
            this.RunGuarded(IEPlayMinimapClear());
        else if (!isPlayedPrologue)
            events.PlayEventPrologue(EventType.MiniMap);

        (isPlayedPrologue, events.isMinimapMaxStageClear) = (true, false);
    }

    private IEnumerator IEPlayMinimapClear()
    {
        var table = EventStageTableManager.instance!;
        // Waits for the scene to be visible, or the stamp would play unseen.
        yield return SequenceManager.SceneShown;
        yield return Wait.Seconds(0.75f);
        yield return IEStampLap();

        // Laps already includes the lap just completed, so after the second lap the row with a
        // clear_count of 2 is sought. A lap without a row skips the popup but can still have a
        // story.
        if (table.GetClearReward().FirstOrDefault(reward => reward.clear_count == Laps) is { } row)
        {
            var popup = PopupManager.Show<PopupEventMinimapGetReward>();
            popup.Setup(row, effRes_reward);
            yield return popup.Closed;
        }

        // Uses Laps as it is, whereas HasStory asks for Laps + 1, since it looks at the lap still
        // being played.
        if (table.FindStory(Laps, out var scenario, out var story))
        {
            StoryManager.Play(StoryType.Event, scenario, story, isAdditiveToScene: false, isSimple: false);
            yield return Wait.While(() => StoryManager.isPlaying);
        }
    }

    private IEnumerator IEStampLap()
    {
        // Carries the stamp and the words, so that one fade takes both away.
        var sign = Add(new Panel { FillsParent = true, Tint = Palette.Night * 0.6f, Alpha = 0 });
        var stamp = sign.Add(Motions.Shared.Make(effRes_clear));
        var words = sign.Add(new Label($"{Laps}周 達成！", TextStyles.Huge) { Position = new(0, -210), Scale = Vector2.Zero });
        (stamp.Position, stamp.Scale) = (new(0, 40), new(2.4f));
        sign.FadeTo(1, 0.15f);
        words.ScaleTo(1.4f, 0.35f, Ease.OutBack).Delayed(0.25f);
        SoundManager.PlaySe(SE_PACK00.Cue.SK_ADD4);

        // The stamp's motion sets the length. The words begin to grow after 0.25 seconds and are
        // full size at 0.6.
        yield return Wait.Until(() => stamp.Progress >= 1);
        yield return sign.FadeTo(0, 0.2f);
        sign.Destroy();
    }
}
