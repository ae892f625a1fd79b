/*
 * Looks up skills by key and index. Both lookups read the same rows, and either can give null.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class SkillTableManager : TableManager<SkillTableManager, SkillTable>
{
    protected override string assetName => "table_skill";

    public SkillTable.Params? GetSkill(string key, int index) => Table.GetData(key, index);

    public SkillTable.Params? GetPassiveSkill(string key, int index) => Table.GetData(key, index);
}
