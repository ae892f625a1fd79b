/*
 * Handles three requests for the selected frame: reviving a withered plant, exchanging it, and
 * buying a fry for an empty one. They share a pattern: a callback stores the server's reply in a
 * local, and null ends the coroutine before anything is celebrated. Revival and purchase write the
 * new record themselves and show it through StatusApply, while the exchange relies on a full
 * reload.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Assets.Sound;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>What becomes of a withered plant and of an empty frame.</summary>
public sealed partial class TrainingManager
{
    /// <summary>
    /// Sent with the recover call, which serves both choices; the number tells the server which one
    /// is meant.
    /// </summary>
    private const int Revive = 0;
    private const int Exchange = 1;
    private const int UsualFry = 1;

    public void OpenRecovery()
    {
        controller.EndCharacterTalk();
        PopupManager.Show<PopupGoldfishRecovery>().Setup(RecoveryFishvalue, ExchangeGoldfish);
    }

    public void OpenBuy() => ByuGoldfish(UsualFry);

    private void ByuGoldfish(int childId) => this.RunGuarded(IEBuyGoldFish(childId));

    private void RecoveryFishvalue() => this.RunGuarded(IERecovery());

    /// <summary>
    /// Run without a guard, unlike its neighbours: IEExchange guards only its server calls, since
    /// it later waits for the player to close a popup.
    /// </summary>
    private void ExchangeGoldfish() => Run(IEExchange());

    private IEnumerator IERecovery()
    {
        Dictionary<string, object?>? data = null;
        yield return StaticAPI.IEGoldfishRecover(this, Revive, GetCurrentGoldfishParam().id, reply => data = reply);

        if (data is null)
            yield break;

        Replace(GardenStatus.PlantsOf(data));
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_LVUP);
        yield return StatusApply();
    }

    private IEnumerator IEExchange()
    {
        Dictionary<string, object?>? data = null;
        yield return this.Guard(IEGiveUp());

        if (data is null)
            yield break;

        var popup = PopupManager.Show<PopupGoldfishItemGet>();
        popup.ItemGet(GardenStatus.RewardsOf(data));
        yield return popup.Closed;
        // The main buttons stay away during the fry's arrival, and OpenMain brings them back.
        controller.ShowMainButtons(false);
        yield return controller.Effects.IEGetNewFishAnim(Room);
        controller.OpenMain();

        IEnumerator IEGiveUp()
        {
            // The id is read before the reload below replaces the record. Player and plants are
            // fetched whatever the reply was, so the room already holds the new state when the
            // popup opens.
            yield return StaticAPI.IEGoldfishRecover(this, Exchange, GetCurrentGoldfishParam().id, reply => data = reply);
            yield return GardenStatus.IERefreshPlayer(this);
            yield return IEReloadData();
        }
    }

    private IEnumerator IEBuyGoldFish(int childId)
    {
        Dictionary<string, object?>? data = null;
        controller.EndCharacterTalk();
        yield return StaticAPI.IEGoldfishBuy(this, childId, GetCurrentGoldfishParam().id, reply => data = reply);

        if (data is null)
            yield break;

        // This reply is read as the plant itself, not as a list, so it goes straight into the
        // selected frame without a search by id.
        fishList[selectFish] = new GoldfishParam(data);
        // The purchase was paid for, so the player's data is fetched before the fry is shown.
        yield return StaticAPI.IEGetUserData(this);
        yield return StatusApply();
        OnTapGoldFish();
    }
}
