namespace Vivevu.Rules.Tables;

/// <summary>How far a unit is with one node of its mission tree, as it is stored and sent.</summary>
public static class MissionTreeFlag
{
    public const int NoMission = -1;
    public const int Open = 0;

    /// <summary>The prize waits to be claimed.</summary>
    public const int Achieved = 1;
    public const int Claimed = 2;
}
