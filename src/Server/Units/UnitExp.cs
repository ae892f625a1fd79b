using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Units;

/// <summary>Reads levels off the experience of a unit.</summary>
public sealed class UnitExp(GameTables tables)
{
    public int LevelOf(OwnedUnit unit) => TrainingOf(unit).LevelBefore.Level;

    public int SkillLevelOf(OwnedUnit unit) => TrainingOf(unit).SkillBefore.Level;

    /// <summary>Where the unit stands on its two curves.</summary>
    public Training TrainingOf(OwnedUnit unit) => Training.Of(CurvesOf(unit), unit.Exp, unit.LevelMax, unit.SkillExp, unit.SkillLevelMax);

    private UnitTable.Exp CurvesOf(OwnedUnit unit) => tables.Unit.dataExp[tables.Unit.dataMaster[unit.Kind].rare];
}
