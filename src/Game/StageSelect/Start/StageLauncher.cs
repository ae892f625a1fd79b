using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Downloads;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>Fetches a stage and its drop list, and opens the start popup. Nothing else can be tapped meanwhile.</summary>
public sealed class StageLauncher : Node
{
    /// <summary>Does nothing for a stage beyond the newest one.</summary>
    public void Launch(int stage)
    {
        if (DeliveryDataManager.instance is not { } board || board.GetLatestStage() < stage)
            return;

        board.SetStageId(stage);
        board.SetNextStageId(stage);
        this.RunGuarded(IEDownloadStageAsset(this, stage, () => Launch(stage)));
    }

    /// <summary>The same for any stage of the selected event, or of the main road without one.</summary>
    /// <param name="again">Runs when the player is out of stamina and doesn't fill it.</param>
    public static IEnumerator IEDownloadStageAsset(Node host, int stage, Action again)
    {
        PazzleStageData? data = null;

        while (true)
        {
            yield return IEDownload(stage, found => data = found);

            if (data is not null)
                break;

            yield return StageDownload.IEAskRetry();
        }

        DeliveryDataManager.instance?.SetStageData(data);

        var type = EventResources.Selected;
        DropItemList? drops = null;

        // The clear loop shows its next reward instead.
        if (type != EventType.ClearLoop)
            yield return StaticAPI.IEGetPazzleDropList(host, stage, (int)type, EventResources.Current?.id ?? 0, list => drops = list);

        var popup = PopupManager.Show<PopupMenuStageSelect>(type switch
        {
            EventType.None => "Menu_Stage",
            EventType.DropExchange => "Menu_Stage_DropExchange",
            EventType.ClearLoop => "Menu_Stage_ClearLoop",
            _ => "Event_Menu_Stage",
        });

        popup.SetDropItemSprite(drops);
        popup.SetHealCloseAction(again);
    }

    private static IEnumerator IEDownload(int stage, Action<PazzleStageData> found)
    {
        API.SetViewConnecting(true);

        try
        {
            yield return StageDownload.IETry(stage, found);
        }
        finally
        {
            API.SetViewConnecting(false);
        }
    }
}
