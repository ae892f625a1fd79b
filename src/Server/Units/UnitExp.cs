using Vivevu.Rules;
using Vivevu.Rules.Tables;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Units;

/// <summary>Reads levels off the experience of a unit.</summary>
public sealed class UnitExp(GameTables tables)
{
    public int LevelOf(OwnedUnit unit) => UnitLevels.LevelAt(CurvesOf(unit).lv_exp_total, unit.Exp, unit.LevelMax);

    public int SkillLevelOf(OwnedUnit unit) => UnitLevels.LevelAt(CurvesOf(unit).slv_exp_total, unit.SkillExp, unit.SkillLevelMax);

    private UnitTable.Exp CurvesOf(OwnedUnit unit) => tables.Unit.dataExp[tables.Unit.dataMaster[unit.Kind].rare];
}
