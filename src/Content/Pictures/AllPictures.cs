using Vivevu.Content.Pictures.Board;
using Vivevu.Content.Pictures.Figures;

namespace Vivevu.Content.Pictures;

/// <summary>Every atlas of the game, ready to be built.</summary>
public static class AllPictures
{
    /// <param name="content">The folder "content" of the house.</param>
    public static IReadOnlyList<AtlasSource> Read(string content)
    {
        var cast = CastMember.Read(Path.Combine(content, "cast.json"));
        return
        [
            .. DrawnPictures.Read(Path.Combine(content, "pictures")),
            new AtlasSource("bubbles", [.. ColouredPieces.Paint()]),
            .. FigurePictures.Paint(cast),
        ];
    }
}
