using Vivevu.Rules.Features;

namespace Vivevu.Player;

/// <summary>The unit's levels as the rules see them.</summary>
public sealed partial class UnitBubbleData
{
    /// <summary>Level and skill level have both reached their caps.</summary>
    public bool IsFullyGrown => getUnitLevel() >= GetUnitLevelMax() && getUnitSkillLevel() >= getUnitSkillLevelMax();

    /// <summary>A training of this unit, without any material yet.</summary>
    public Training BeginTraining() => Training.Of(
        LoadedTables.Unit.dataExp[getUnitRare()], getUnitExp(), GetUnitLevelMax(), getUnitSkillExp(), getUnitSkillLevelMax());

    /// <summary>A record of its own that shows what a training would make of the unit.</summary>
    public UnitBubbleData After(Training training)
    {
        var grown = new UnitBubbleData(new(myData));
        grown.setUnitExp(training.Level.Exp);
        grown.setUnitLevel(training.Level.Level);
        grown.setUnitSkillExp(training.Skill.Exp);
        grown.setUnitSkillLevel(training.Skill.Level);
        return grown;
    }
}
