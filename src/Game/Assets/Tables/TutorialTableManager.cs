/*
 * Answers tutorial and gimmick lookups by passing them straight to the loaded table. The lookups
 * of a single row can give null, so callers have to expect a key, id or piece without one.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class TutorialTableManager : TableManager<TutorialTableManager, TutorialTable>
{
    protected override string assetName => "table_tutorial";

    public TutorialTable.Param? GetData(string key) => Table.GetData(key);

    public TutorialTable.ParamGim? GetGimmick(int id) => Table.GetGimmick(id);

    public List<TutorialTable.ParamGim> GetGimmicks() => Table.GetGimmicks();

    public TutorialTable.ParamGim? GetGimmickToPuzzleId(int piece) => Table.GetGimmickToPuzzleId(piece);
}
