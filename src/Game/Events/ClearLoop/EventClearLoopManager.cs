/*
 * Runs the clear loop's page. The constructor turns the saved record into a LoopProgress and lays
 * out the page; IEInit then fills it and starts the welcome, which banks pending points and, on a
 * return from the unit screen, goes straight on to the next board. Progress is the state that the
 * steps share: banking and claiming replace it with a new record and then let the reward panel
 * animate towards it. Playing stores a drawn board on DeliveryDataManager before the stage's
 * assets are downloaded.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.StageSelect;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The top of the clear loop: banks the points of the last play, hands out their rewards, and starts the next board.</summary>
public sealed class EventClearLoopManager : Singleton<EventClearLoopManager>
{
    private readonly EventTable.EventData eventData;
    /// <summary>
    /// Field initializers run before the constructor's body, so the record is there when Progress
    /// is made from it. Null counts as nothing banked and nothing claimed.
    /// </summary>
    private readonly EventResources.ClearData? cleardata = EventResources.instance!.GetClearData(EventType.ClearLoop);
    private readonly RatePanel rates;
    private readonly LoadedFigure partner;
    private readonly RewardRoadPanel rewards;
    private readonly EventChanceupUnit chanceupUnit;

    public EventClearLoopManager(EventTable.EventData data)
    {
        eventData = data;
        Progress = LoopProgress.Of(EventClearLoopTableManager.instance!.RewardDatas, cleardata);
        Fill();
        Children = [new Backdrop("background_road"), new Motes { FillsParent = true }];

        var page = Add(new EventPage());
        page.Put(new Sprite("popup_ribbon_red") { Size = new(640, 104) }, 375, 184);
        page.Put(new Label(data.name, TextStyles.Title) { Size = new(440, 60) }, 375, 180);
        page.Put(new EventDateLabel { Pivot = Corner.Left }, 20, 258);
        page.Put(new Sprite("soft_light") { Size = new(280, 54), Tint = Palette.Ink * 0.6f }, 586, 600);
        partner = page.Put(new LoadedFigure { Scale = new(0.76f) }, 586, 604);
        rates = page.Put(new RatePanel(), 218, 382);
        chanceupUnit = page.Put(new EventChanceupUnit("倍率アップの 仲間", 404), 218, 554);
        rewards = page.Put(new RewardRoadPanel(OnClickGetRewardButton), 375, 810);
        page.Put(EventButtons.Guide(), 62, 1080);
        page.Put(EventButtons.Rewards(), 688, 1080);

        var play = new PriceButton("走る！", ButtonTone.Red, OnClickPlayButton)
        {
            Price = (Currency.Stamina, StaminaRules.PlayPrice),
            Size = new(490, 160),
        };
        play.Content.Add(new Label($"つぎは {EventPlay.LoopStageName}", TextStyles.NoteOutlined.In(Palette.Gold)) { Position = new(0, -44) });
        page.Put(play, 375, 1096);
    }

    public LoopProgress Progress { get; private set; }

    private static int clearCount => EventResources.Streak;

    /// <summary>
    /// The welcome is started but not awaited: it waits for the scene to be shown and for the
    /// player to close a popup, and the init would not end before that.
    /// </summary>
    public IEnumerator IEInit()
    {
        chanceupUnit.Setup(EventType.ClearLoop);
        rewards.Show(Progress);
        yield return IEShowPartner();
        this.RunGuarded(IEWelcome());
    }

    /// <summary>Shows the partner and the rates that it brings.</summary>
    public IEnumerator IEShowPartner()
    {
        rates.Show(clearCount, EventResources.instance!.GetPartnerRate(EventType.ClearLoop));

        // The rates are already up to date by now, so without a liked unit only the bubble on the
        // road and the figure are left as they were.
        if (UnitResources.instance!.getUserLikeUnitData() is not { } unit)
            yield break;

        rewards.Road.SetUserBubble(unit);
        yield return partner.Show(unit.getUnitCharacterID(), unit.getSelectUnitSDImageNumber());
    }

    public void OnClickPlayButton() => this.RunGuarded(IEPlayClearLoop());

    public void OnClickGetRewardButton() => this.RunGuarded(IEGetReward());

    private IEnumerator IEWelcome()
    {
        var isBack = SceneInitializeEvent.TakeUnitReturn();
        yield return SequenceManager.SceneShown;

        if (cleardata is { param3: > 0 })
            yield return IEGetPoint(cleardata);

        if (isBack)
            yield return IEPlayClearLoop();
    }

    /// <summary>
    /// Moves the pending points, param3, onto the banked ones, param2. With 300 banked and 120
    /// pending, the popup gets 120 and the old progress, Progress then rises to 420, and the update
    /// sends 420 banked and 0 pending, so the 120 aren't banked a second time.
    /// </summary>
    private IEnumerator IEGetPoint(EventResources.ClearData record)
    {
        var popup = PopupManager.Show<PopupEventClearLoopGetPoint>();
        popup.Setup(record.param3, Progress);
        yield return popup.Closed;

        Progress = Progress with { Points = record.param2 + record.param3 };
        yield return StaticAPI.IEUpdateClearLoopData(this, eventData.id, record.param1, Progress.Points, 0, record.param4, record.param5);
        partner.Figure?.Hop();
        yield return rewards.IEAddPoint(Progress);
    }

    private IEnumerator IEGetReward()
    {
        // The reward is caught before Claimed goes up, because that moves Next on, and the popup
        // still needs this one. Next isn't null here, as the button shows only while CanClaim
        // holds.
        var (reward, code) = (Progress.Next!, ClearLoopRewardCode.Done);
        yield return StaticAPI.IEGetClearLoopReward(this, eventData.id, reward.id, result => code = result);

        if (code != ClearLoopRewardCode.Done)
        {
            PopupManager.instance!.OpenSimple("受け取ることができませんでした", "受取エラー", "閉じる");
            yield break;
        }

        // One more claimed both marks this reward as taken and makes the following one current.
        // The button stays hidden through popup and slide, and IESetNextReward brings it back if
        // the points suffice for that one too.
        Progress = Progress with { Claimed = Progress.Claimed + 1 };
        rewards.HideButton();

        var popup = PopupManager.Show<PopupEventClearLoopGetReward>();
        popup.Setup(reward);
        yield return popup.Closed;
        partner.Figure?.Hop();
        yield return rewards.IESetNextReward(Progress);
    }

    // The board stays on the blackboard, so a retry finds the same one.
    private IEnumerator IEPlayClearLoop()
    {
        // The row is chosen by the current streak. Without one there is nothing to play, so the
        // player gets the common error and stays on this page.
        if (ClearLoopBoard.RowFor(EventClearLoopTableManager.instance!.StageDatas, clearCount) is not { } row)
        {
            StaticFunctions.CommonError();
            yield break;
        }

        var (made, board) = (ClearLoopBoard.CreatePazzleArray(row, World!.Random), DeliveryDataManager.instance!);
        // Grid, shots and stage number come from the same draw and belong together, so all three
        // are stored before the download begins.
        board.SetClearLoopPazzleData(made.Grid);
        board.SetClearLoopRest(made.Shots);
        board.SetStageId(made.StageId);
        yield return StageLauncher.IEDownloadStageAsset(this, made.StageId, OnClickPlayButton);
    }
}
