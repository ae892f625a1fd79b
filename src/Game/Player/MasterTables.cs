using Vivevu.Rules.Tables;

namespace Vivevu.Player;

/// <summary>The master tables that are loaded now. Each change of scene brings them anew, so nobody may keep their rows.</summary>
public static class MasterTables
{
    public static UnitTable Unit { get; set; } = new();
    public static SkillTable Skill { get; set; } = new();
    public static ItemTable Item { get; set; } = new();
    public static HanafudaTable Cards { get; set; } = new();
    public static MissionTreeTable Trees { get; set; } = new();
    public static StageTable Stage { get; set; } = new();
    public static UserRankTable Rank { get; set; } = new();
}
