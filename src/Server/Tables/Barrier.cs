namespace Vivevu.Server.Tables;

/// <summary>A gate on the map: it opens for so many souls, counted from the first stage on.</summary>
public sealed record Barrier(int Id, int Chapter, int Souls)
{
    /// <summary>In the table each gate asks for what it adds to the gates of all earlier chapters.</summary>
    public static IReadOnlyList<Barrier> Sum(IReadOnlyList<BarrierRow> rows)
        => [.. rows.Select(row => new Barrier(row.IdData, row.IdChapter, row.SoulNum + rows.Where(other => other.IdChapter < row.IdChapter).Sum(other => other.SoulNum)))];
}
