namespace Vivevu.Rules.Puzzle;

/// <summary>What the puzzle needs to know of a unit: the played one, or one whose face the bubbles show.</summary>
public sealed record PazzleUnit(int UnitId, int CharacterId)
{
    public int Rarity { get; init; } = 1;

    /// <summary>Points that each piece brings on top.</summary>
    public int ScoreBonus { get; init; }

    /// <summary>Bubbles with the unit's own face that fill its skill.</summary>
    public int SkillGauge { get; init; } = 10;

    public PazzleSkillManager.SkillType SkillType { get; init; }

    public int SkillParam0 { get; init; }

    public int SkillParam1 { get; init; }

    /// <summary>What a burst bubble with this face gives to the unit's skill: its own much, its character's others little.</summary>
    public int EnergyFrom(PazzleUnit? face)
        => face?.CharacterId != CharacterId ? 0 : face.UnitId == UnitId ? Const.addSkillGaugeBubble : 1;
}
