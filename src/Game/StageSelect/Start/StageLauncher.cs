using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>
/// Fetches a stage and its drops, and opens the popup from which it starts; one at a time. It stands in the scene,
/// so a map that is hidden meanwhile doesn't end it.
/// </summary>
public sealed class StageLauncher : Node
{
    private Routine? launch;

    public void Launch(int stage)
    {
        if (launch is not { IsRunning: true })
            launch = Run(IEDownloadStageAsset(stage));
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

        // Drops that can't be read are none.
        DropItemList? drops = null;
        yield return StaticAPI.IEGetPazzleDropList(this, stage, 0, 0, (list, min, max)
            => drops = new DropItemList(list.OfType<Dictionary<string, object?>>(), min, max));

        if (PopupManager.instance?.Open<PopupMenuStageSelect>("Menu_Stage") is not { } popup)
            yield break;

        popup.SetDropItemSprite(drops);
        popup.SetHealCloseAction(() => StageSelectButton.Choose(this, stage));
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
