/*
 * Creates the table managers as its children and loads or unloads their tables in bulk through two
 * lists of static methods. Loading runs side by side on a host node, while unloading goes through
 * its list in order. The lists differ: the quiz and event tables stand only in the one for
 * unloading, and whoever needs them must load them.
 */
using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Assets.Tables;

/// <summary>All table managers. The tables of every scene are loaded together and forgotten together.</summary>
public sealed class MasterTables : Node
{
    /// <summary>
    /// Holds methods rather than running coroutines, so that each call of IELoadDataTables starts
    /// fresh ones.
    /// </summary>
    private static readonly Func<IEnumerator>[] loads =
    [
        TextTableManager.IELoadAssetBundle,
        SkillTableManager.IELoadAssetBundle,
        ItemTableManager.IELoadAssetBundle,
        UnitTableManager.IELoadAssetBundle,
        MissionTreeTableManager.IELoadAssetBundle,
        StoryTableManager.IELoadAssetBundle,
        StageTableManager.IELoadAssetBundle,
        UserRankTableManager.IELoadAssetBundle,
        TipsTableManager.IELoadAssetBundle,
        TutorialTableManager.IELoadAssetBundle,
        NGTableManager.IELoadAssetBundle,
        HanafudaTableManager.IELoadAssetBundle,
    ];

    /// <summary>
    /// A table that was never loaded does no harm here, as UnLoadAssetBundle returns at once when
    /// there is no file.
    /// </summary>
    private static readonly Action[] unloads =
    [
        TextTableManager.UnLoadAssetBundle,
        ItemTableManager.UnLoadAssetBundle,
        SkillTableManager.UnLoadAssetBundle,
        UnitTableManager.UnLoadAssetBundle,
        MissionTreeTableManager.UnLoadAssetBundle,
        StoryTableManager.UnLoadAssetBundle,
        StageTableManager.UnLoadAssetBundle,
        UserRankTableManager.UnLoadAssetBundle,
        EventStageTableManager.UnLoadAssetBundle,
        QuizTableManager.UnLoadAssetBundle,
        HanafudaTableManager.UnLoadAssetBundle,
        EventDropExchangeTableManager.UnLoadAssetBundle,
        EventClearLoopTableManager.UnLoadAssetBundle,
        EventRankingTableManager.UnLoadAssetBundle,
        TutorialTableManager.UnLoadAssetBundle,
        TipsTableManager.UnLoadAssetBundle,
        NGTableManager.UnLoadAssetBundle,
    ];

    /// <summary>
    /// A load looks for its manager's instance and ends without a table when there is none, so the
    /// managers must exist before IELoadDataTables runs.
    /// </summary>
    public MasterTables() => Children =
    [
        new TextTableManager(), new SkillTableManager(), new ItemTableManager(), new UnitTableManager(), new MissionTreeTableManager(),
        new StoryTableManager(), new StageTableManager(), new UserRankTableManager(), new TipsTableManager(), new TutorialTableManager(),
        new NGTableManager(), new HanafudaTableManager(), new QuizTableManager(), new GokurakuTableManager(), new SoundFileTableManager(),
        new EventTableManager(),
    ];

    /// <summary>Loads the tables that every scene needs, all at once, and ends when the last of them is there.</summary>
    public static IEnumerator IELoadDataTables(Node host)
    {
        // ToList starts all loads before the first wait; without it each would start only after
        // the one before had ended. Loads of 3, 1 and 2 seconds thus take about 3 seconds
        // together, not 6.
        foreach (var loading in loads.Select(load => host.Run(load())).ToList())
            yield return loading;
    }

    public static void UnloadDataTables()
    {
        // The managers stay and lose only their tables, so queries that go through Table throw
        // until the next load.
        foreach (var unload in unloads)
            unload();
    }
}
