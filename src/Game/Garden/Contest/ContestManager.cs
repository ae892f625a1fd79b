/*
 * Leads the selected plant through a contest. OnClicked asks the player; Init then starts
 * IEContest, which gets the result from the server first and only afterwards plays the stage, so
 * the judging merely shows what is already decided. CloseContest hands out the prizes, reloads the
 * garden behind the stage and welcomes the new fry. If the player declines or the server gives no
 * result, Close returns to the main screen with fresh records.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Wire;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>A contest from the question to the new fry: entry, judging, prizes and welcome.</summary>
public sealed class ContestManager : Node
{
    private const int startVoiceId = 44;

    private readonly SceneControllerGoldfish controller;
    private readonly ContestStage stage;

    public ContestManager(SceneControllerGoldfish controller)
    {
        this.controller = controller;
        Fill();
        stage = Add(new ContestStage());
    }

    private TrainingManager Training => controller.TrainingManager;

    /// <summary>Tells why there is no contest.</summary>
    public static void Refuse(string key, Action? closed = null)
        => PopupManager.instance?.OpenSimple(TextTable.Get(key), TextTable.Get("gold_fish_contest"), "閉じる", closeAction: closed);

    public void OnClicked()
        => PopupManager.Show<PopupGoldfishConfirm>().Setup(Training.GetContsetLimit(), Init, Close);

    private void Init() => Run(IEContest());

    private void Close()
    {
        controller.OpenMain();
        this.RunGuarded(Training.IEReloadData());
    }

    private IEnumerator IEContest()
    {
        // Kept in a local because the stage needs this plant's record after the request.
        var plant = Training.GetCurrentGoldfishParam();
        ContestResult? result = null;
        yield return this.Guard(StaticAPI.IEGoldfishContest(this, plant.id, data => result = ContestResult.Read(data)));

        if (result is null)
        {
            // Close runs once the message is closed, so the garden opens again and the plants are
            // reloaded.
            Refuse("gold_fish_contest_error", Close);
            yield break;
        }

        // Started without waiting: the player's data can arrive while the voice and the stage go
        // on.
        Run(GardenStatus.IERefreshPlayer(this));
        SoundManager.PlayVoice(ContestStage.Judge, startVoiceId);
        yield return this.Guard(IEEnterStage());
        yield return stage.IEJudge(ContestRank.Of(result.rank));
        yield return CloseContest(result);

        IEnumerator IEEnterStage()
        {
            yield return SceneControllerGoldfish.FadeManager(true);
            // The voice began before the fade, and the screen stays dark until it has ended; the
            // stage is put up unseen in that time.
            yield return Wait.While(SoundManager.IsVoicePlaying);
            stage.Show(plant);
            yield return SceneControllerGoldfish.FadeManager(false);
        }
    }

    private IEnumerator CloseContest(ContestResult result)
    {
        var popup = PopupManager.Show<PopupGoldfishContestResult>();
        popup.Setup(result.judge, result.items);
        // This wait is outside any guard, as the player has to close the popup.
        yield return popup.Closed;
        yield return this.Guard(IEContestEnd());
        // Room is looked up after the reload, so it already shows the plant that came in place of
        // the contestant.
        yield return controller.Effects.IEGetNewFishAnim(Training.Room);
        controller.OpenMain();
    }

    private IEnumerator IEContestEnd()
    {
        // The stage still hides the garden, so the screen needn't be dark during the call.
        yield return Training.IEReloadData();
        // The stage is taken away in the dark, so the change to the garden isn't seen.
        yield return SceneControllerGoldfish.FadeManager(true);
        stage.IsActive = false;
        yield return SceneControllerGoldfish.FadeManager(false);
    }

    private sealed record ContestResult(string rank, string judge, List<RewardItem> items)
    {
        /// <summary>
        /// Null data stays null instead of becoming an empty result; IEContest takes that as a
        /// failed entry.
        /// </summary>
        public static ContestResult? Read(Dictionary<string, object?>? data)
            => data is null ? null : new(data.Text(GardenKey.Rank), data.Text(GardenKey.Judge), GardenStatus.RewardsOf(data));
    }
}
