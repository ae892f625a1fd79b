using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Puzzle.Play;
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
        this.RunGuarded(IEDownloadStageAsset(stage));
    }

    private IEnumerator IEDownloadStageAsset(int stage)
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

        DropItemList? drops = null;
        yield return StaticAPI.IEGetPazzleDropList(this, stage, mode: 0, event_id: 0, list => drops = list);

        var popup = PopupManager.Show<PopupMenuStageSelect>("Menu_Stage");
        popup.SetDropItemSprite(drops);
        popup.SetHealCloseAction(() => Launch(stage));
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
