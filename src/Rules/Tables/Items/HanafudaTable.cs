namespace Vivevu.Rules.Tables;

/// <summary>The picture cards.</summary>
public sealed class HanafudaTable
{
    public IReadOnlyList<HanahudaItem> listHanahuda { get; init; } = [];

    public IReadOnlyDictionary<int, HanahudaItem> dataHanahuda => field ??= TableRows.By(listHanahuda, card => card.id_hanahuda);

    /// <param name="map_hanahuda">The chapter whose stages drop the card.</param>
    public sealed record HanahudaItem(int id_hanahuda, string name_hanahuda, string detail, int map_hanahuda)
    {
        public int nahahuda_map => map_hanahuda;
    }
}
