namespace Vivevu.Library;

/// <summary>A row of the album: two stills, or the last one alone.</summary>
public sealed record ReuseScrollLibraryAlbumData(ReuseScrollLibraryAlbumDataOnce dataL, ReuseScrollLibraryAlbumDataOnce? dataR)
{
    public static List<ReuseScrollLibraryAlbumData> Pair(IEnumerable<ReuseScrollLibraryAlbumDataOnce> stills)
        => [.. stills.Chunk(2).Select(pair => new ReuseScrollLibraryAlbumData(pair[0], pair.ElementAtOrDefault(1)))];
}
