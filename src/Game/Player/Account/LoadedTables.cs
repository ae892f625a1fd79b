using Vivevu.Assets.Tables;
using Vivevu.Rules.Tables;

namespace Vivevu.Player;

/// <summary>
/// The master tables of this scene; between two scenes they are empty. Nobody may keep their rows.
/// One that is set here stands in for the loaded one.
/// </summary>
public static class LoadedTables
{
    private static readonly UnitTable noUnits = new();
    private static readonly SkillTable noSkills = new();
    private static readonly ItemTable noItems = new();
    private static readonly HanafudaTable noCards = new();
    private static readonly MissionTreeTable noTrees = new();
    private static readonly StageTable noStages = new();
    private static readonly UserRankTable noRanks = new();

    public static UnitTable Unit
    {
        get => field ?? UnitTableManager.instance?.file ?? noUnits;
        set;
    }

    public static SkillTable Skill
    {
        get => field ?? SkillTableManager.instance?.file ?? noSkills;
        set;
    }

    public static ItemTable Item
    {
        get => field ?? ItemTableManager.instance?.file ?? noItems;
        set;
    }

    public static HanafudaTable Cards
    {
        get => field ?? HanafudaTableManager.instance?.file ?? noCards;
        set;
    }

    public static MissionTreeTable Trees
    {
        get => field ?? MissionTreeTableManager.instance?.file ?? noTrees;
        set;
    }

    public static StageTable Stage
    {
        get => field ?? StageTableManager.instance?.file ?? noStages;
        set;
    }

    public static UserRankTable Rank
    {
        get => field ?? UserRankTableManager.instance?.file ?? noRanks;
        set;
    }
}
