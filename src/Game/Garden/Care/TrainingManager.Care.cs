/*
 * Sends a care or the early end of a rest to the server, and counts the rests down between
 * replies. LevelUp checks the selected plant and starts IELevelUp, which swaps in the new record
 * before it plays animation, flash, message and comparison in turn. IETimerCheck runs beside this
 * for as long as the garden is open and fetches the plants anew when its own count can't be relied
 * on. On leaving, the remaining rests become reminders.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Shop;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>Care, and the rest after it.</summary>
public sealed partial class TrainingManager
{
    // More seconds than this between two frames: the game was put away, and the rests were not counted.
    private const int LongestFrame = 20;

    public void LevelUp(CareItem item)
    {
        // The limit is asked first because it answers with a message; a resting plant or a missing
        // item ends the tap silently.
        if (!RefusesForToday() && GetCurrentGoldfishParam().TakesCare && CareButton.CountOf(item) > 0)
            this.RunGuarded(IELevelUp(item));
    }

    public IEnumerator IEfeedingAnim(CareItem item) => feedingAnim.IEPlay(item, Room);

    public void CooltimeQuickEnd()
    {
        // The popup gets a function, not a number, so it can follow the rest while the timer
        // counts it down.
        if (!RefusesForToday())
            PopupManager.Show<PopupShopGoldfishCooltime>().Setup(() => GetCurrentGoldfishParam().cooltime, CoolTimeQueckEndEx);
    }

    /// <summary>When the rest of each of three frames ends; 0 where there is none.</summary>
    public long[] GetNotificationTimes() =>
    [
        .. Enumerable.Range(0, GardenRules.MostFrames)
            .Select(i => fishList.ElementAtOrDefault(i) is { cooltime: > 0 } plant ? UnixDatetime.Now + plant.cooltime : 0),
    ];

    protected override void OnDestroyed()
    {
        // A garden that was left before its plants came knows nothing of their rests.
        if (NotificationManager.instance is not { GardenTimes: not null } reminders)
            return;

        // The hook is taken back before the last reservation, so that nothing calls into this
        // garden after it is gone.
        reminders.GardenTimes = null;
        reminders.ReserveGoldfish(GetNotificationTimes());
    }

    private bool RefusesForToday()
    {
        var isAtLimit = GetCurrentGoldfishParam().training_limit_flag;

        if (isAtLimit)
            Run(feedingResult.OpenFeedingText(TextTable.Get("gold_fish_training_limit_text")));

        return isAtLimit;
    }

    private IEnumerator IELevelUp(CareItem item)
    {
        // Replace puts a new object into the list and leaves this one as it was, which is what
        // makes the comparisons further down possible.
        var beforeParam = GetCurrentGoldfishParam();
        Dictionary<string, object?>? data = null;
        controller.EndCharacterTalk();
        yield return StaticAPI.IEGoldfishReinforce(this, (int)item, beforeParam.id, (reply, _) => data = reply);
        // The bar reads item counts from ItemResources, so the list is fetched before
        // buttons.Show, and also when the care was refused.
        yield return StaticAPI.IEGetItemList(this);

        if (data is null)
        {
            // The server knows better: the plant still rests, or has withered meanwhile.
            yield return IEReloadData();
            yield break;
        }

        Replace(GardenStatus.PlantsOf(data));
        var after = GetCurrentGoldfishParam();
        buttons.Show(after);
        yield return IEfeedingAnim(item);
        yield return StatusApply(hasBloomed: after.IsGrown && !beforeParam.IsGrown);
        yield return feedingResult.OpenFeedingText(CareMessage.Of(beforeParam.Stats, after.Stats));
        OpenTrainingParameter(after, beforeParam);
    }

    private static void OpenTrainingParameter(GoldfishParam after, GoldfishParam before)
        => PopupManager.Show<PopupGoldfishParameter>(PopupGoldfishParameter.TrainingForm).Setup(after, before);

    private int GetHeelCount() => GardenRules.EndRestPrice(GetCurrentGoldfishParam().cooltime);

    private void CoolTimeQueckEndEx()
    {
        // Id and price are read when the player confirms, so the price fits the rest left at that
        // moment. Without a reply Replace keeps the old record, and the plant doesn't sing.
        this.RunGuarded(StaticAPI.IEGoldFishCooltimeEnd(this, GetCurrentGoldfishParam().id, GetHeelCount(), list =>
        {
            Replace(GardenStatus.PlantsOf(list));
            ApplyAll();

            if (list is not null)
                OnTapGoldFish();
        }));
    }

    private IEnumerator IETimerCheck()
    {
        var (counted, seen) = (World!.Time.Seconds, UnixDatetime.Now);
        var isStale = false;

        while (true)
        {
            yield return null;

            // Whole seconds are taken off one at a time: after 2.4 seconds the loop runs twice and
            // leaves 0.4 for a later frame.
            for (; World.Time.Seconds - counted >= 1; counted++)
            {
                var now = UnixDatetime.Now;
                // A gap of 21 seconds makes the records stale, one of 20 doesn't; a change of date
                // does so too. The mark stays until a reload starts.
                isStale |= now - seen > LongestFrame || UnixDatetime.ToDateTime(now).Date != UnixDatetime.ToDateTime(seen).Date;
                seen = now;
                fishList.ForEach(plant => plant.SubCooltime());
                buttons.Show(GetCurrentGoldfishParam());
            }

            // The reload waits for a quiet main screen, so it doesn't exchange records under a
            // running care or popup. The mark is cleared first, or the next frames would ask
            // again.
            if (isStale && controller.IsOnMainScreen && !TapGuard.IsScreenBusy)
            {
                isStale = false;
                this.RunGuarded(IEReloadData());
            }
        }
    }
}
