using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>What the older unit screens share. No button of the game leads to them; they open by their names.</summary>
internal static class OlderScreens
{
    public const string ExecMenu = "Unit_02_Reinforce_Exec_old";
    public const string ResultMenu = "Unit_03_Reinforce_Result_old";

    /// <summary>The unit that is selected in the unit list; else the partner.</summary>
    public static UnitBubbleData Unit
        => UnitListControl.ShownUnit
        ?? UnitResources.instance?.getUserLikeUnitData()
        ?? throw new InvalidOperationException("The player has no unit.");
}
