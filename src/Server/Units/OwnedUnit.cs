namespace Vivevu.Server.Units;

/// <summary>A unit that the player owns. Levels follow from the experience and the caps.</summary>
public sealed class OwnedUnit
{
    public long Id { get; set; }

    /// <summary>The row of the unit table.</summary>
    public int Kind { get; set; }

    public long Exp { get; set; }

    public long SkillExp { get; set; }

    public int LevelMax { get; set; }

    public int SkillLevelMax { get; set; }

    public int MainSkin { get; set; }

    public int BubbleSkin { get; set; }

    public int CutinSkin { get; set; }

    public int ShooterSkin { get; set; }

    public bool IsNew { get; set; }

    public bool IsProtected { get; set; }

    public long GotAt { get; set; }

    public int MissionBonus { get; set; }

    public long BurstBubbles { get; set; }

    public long UsedSkills { get; set; }

    public long FullScore { get; set; }

    /// <summary>The missions of its tree that are 1 achieved or 2 claimed.</summary>
    public Dictionary<int, int> Missions { get; set; } = [];
}
