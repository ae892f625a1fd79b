namespace Vivevu.Rules.Tables;

/// <summary>The pages that explain a screen, and those that explain a piece when it first lies on a board.</summary>
public sealed class TutorialTable
{
    public IReadOnlyList<Param> listRaw { get; init; } = [];
    public IReadOnlyList<ParamGim> listGimRaw { get; init; } = [];

    public IReadOnlyDictionary<string, Param> list => field ??= TableRows.By(listRaw, page => page.key);
    public IReadOnlyDictionary<int, ParamGim> listGim => field ??= TableRows.By(listGimRaw, page => page.id);

    public Param? GetData(string key) => list.GetValueOrDefault(key);

    public ParamGim? GetGimmick(int id) => listGim.GetValueOrDefault(id);

    public List<ParamGim> GetGimmicks() => [.. listGim.Values];

    /// <summary>The page that explains a kind of piece.</summary>
    public ParamGim? GetGimmickToPuzzleId(int piece) => listGim.Values.FirstOrDefault(page => page.id_pg.Contains(piece));

    /// <summary>One text key and one picture for each page.</summary>
    public sealed record Param(string key, IReadOnlyList<string> txt_key, IReadOnlyList<string> image);

    /// <param name="id">Also the bit by which the player's progress remembers the page.</param>
    /// <param name="id_pg">The kinds of pieces that it explains.</param>
    public sealed record ParamGim(int id, IReadOnlyList<int> id_pg, string txt_key, string image);
}
