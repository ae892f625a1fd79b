namespace Vivevu.Rules.Tables;

/// <summary>The quiz: each of its three levels counts its questions by itself.</summary>
public sealed class QuizTable
{
    public IReadOnlyList<Param> list { get; init; } = [];

    public IReadOnlyDictionary<(int Level, int Id), Param> datas
        => field ??= TableRows.By(list, question => (question.level, question.quizId));

    public Param? GetData(int id, int level) => level is >= 1 and <= 3 ? datas.GetValueOrDefault((level, id)) : null;

    /// <param name="type">1: one of four, 2: four parts in their order, 3: yes or no.</param>
    public sealed record Param(
        int quizId, int level, int type, int category, string questionText,
        string select1, string select2, string select3, string select4, string answer);
}
