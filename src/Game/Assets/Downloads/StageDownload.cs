using System.Collections;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Assets.Downloads;

/// <summary>Fetches a stage's board. The map shows it, and the puzzle plays it.</summary>
public static class StageDownload
{
    /// <summary>Tries once. Nothing is found when the stage can't be fetched or read.</summary>
    public static IEnumerator IETry(int stage, Action<PazzleStageData> found)
    {
        // An event's stages lie under its number.
        var (world, number) = ((EventResources.Current?.id ?? 0).ToString("D4"), stage.ToString("D4"));

        return AssetBundleManager.instance!.IEDownLoadStage(world, number, Read, () => { });

        void Read(Bundle bundle)
        {
            if (bundle.Read(AssetType.Table, string.Format(PazzleStageData.fileTmp, world, number)) is { } rows
                && TableRows.Read<PazzleStageData>(rows) is { } data)
            {
                found(data);
            }
        }
    }

    /// <summary>Tells that the server is away, and ends when the player wants to try again.</summary>
    public static IEnumerator IEAskRetry()
    {
        var mayRetry = false;
        PopupManager.instance?.OpenRetryOrQuit(TextTable.Get("www_error_net"), () => mayRetry = true);
        yield return Wait.Until(() => mayRetry);
    }
}
