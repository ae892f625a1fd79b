/*
 * Looks up a question by id and level in the quiz table, and throws while that isn't loaded.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class QuizTableManager : TableManager<QuizTableManager, QuizTable>
{
    protected override string assetName => "table_quiz";

    public QuizTable.Param? GetQuestion(int id, int level) => Table.GetData(id, level);
}
