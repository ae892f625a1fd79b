/*
 * Runs the exchange of the picked units: a confirmation popup gets the picks and a callback, and
 * the callback starts a coroutine that calls the server, reloads the units and shows the gains. A
 * null result means failure and leads home without touching the list.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The exchange of units for items, from the question to the result.</summary>
public sealed partial class UnitMainMenuTop
{
    public void OnTapExchangeReset() => unitListControl.MultiSelectClear();

    public void OnTapExchange()
    {
        if (unitListControl.GetSelectUnitBubbleDataLists() is { } units)
            PopupManager.Show<PopupUnitExchangeConfirm>().SetParmater(() => CallbackExchangeResult(units), units);
    }

    private void CallbackExchangeResult(List<UnitBubbleData> units) => this.RunGuarded(IECallbackExchangeResult(units));

    private IEnumerator IECallbackExchangeResult(List<UnitBubbleData> units)
    {
        IReadOnlyList<RewardItem>? gained = null;
        yield return StaticAPI.IEUnitToItem(this, units, (items, _) => gained = items);

        if (gained is null)
        {
            PopupManager.instance!.OpenSimple(
                "交換に失敗しました。\n\nホーム画面に戻ります。", "アイテム交換", "確認", closeAction: StaticFunctions.GotoHome);
            yield break;
        }

        // Picks go first, as they name units that were just given away; then the units are
        // reloaded, and only then is the list rebuilt from them.
        unitListControl.MultiSelectClear();
        yield return StaticAPI.IEGetUnitList(this);
        unitListControl.setBubbleArrayList(keepsPlace: true);

        if (gained.Count > 0)
            PopupManager.Show<PopupUnitExchangeResult>().SetParmater(gained);
    }
}
