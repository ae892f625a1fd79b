using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>
/// Fetches a stage and its drops, and opens the popup from which it starts; one at a time. It stands in the scene,
/// so a map that is hidden meanwhile doesn't end it.
/// </summary>
public sealed class StageLauncher : Node
{
    private const string MainRoad = "0000";

    private Routine? launch;

    public void Launch(int stage)
    {
        if (launch is not { IsRunning: true })
            launch = Run(IEDownloadStageAsset(stage));
    }

    private IEnumerator IEDownloadStageAsset(int stage)
    {
        PazzleStageData? data = null;

        while (data is null)
        {
            yield return IEDownload(stage, found => data = found);

            if (data is not null)
                break;

            var mayRetry = false;
            ErrorNetwork(() => mayRetry = true);
            yield return Wait.Until(() => mayRetry);
        }

        DeliveryDataManager.instance?.SetStageData(data);

        // Drops that can't be read are none.
        DropItemList? drops = null;
        yield return StaticAPI.IEGetPazzleDropList(this, stage, 0, 0, (list, min, max)
            => drops = new DropItemList(list.OfType<Dictionary<string, object?>>(), min, max));

        if (PopupManager.instance?.Open<PopupMenuStageSelect>("Menu_Stage") is not { } popup)
            yield break;

        popup.SetDropItemSprite(drops);
        popup.SetHealCloseAction(() => StageSelectButton.Choose(this, stage));
    }

    private static IEnumerator IEDownload(int stage, Action<PazzleStageData?> found)
    {
        API.SetViewConnecting(true);

        try
        {
            var (number, isOver) = (stage.ToString("D4"), false);

            AssetBundleManager.instance!.Run(AssetBundleManager.instance.IEDownLoadStage(MainRoad, number, bundle =>
            {
                var rows = bundle.Read(AssetType.Table, string.Format(PazzleStageData.fileTmp, MainRoad, number));
                found(rows is null ? null : TableRows.Read<PazzleStageData>(rows));
                isOver = true;
            }, () => isOver = true));

            yield return Wait.Until(() => isOver);
        }
        finally
        {
            API.SetViewConnecting(false);
        }
    }

    private static void ErrorNetwork(Action retry) => PopupManager.instance?.OpenSelectable(
        TextTable.Get("www_error_net"), TextTable.Get("www_error_title"), TextTable.Get("www_error_retry"), TextTable.Get("common_exit"),
        isCritical: true, okAction: retry, noAction: StaticFunctions.Quit);
}
