using Vivevu.Content.Pictures.Board;
using Vivevu.Content.Pictures.Figures;
using Vivevu.Content.Pictures.Garden;
using Vivevu.Content.Pictures.Scenes;
using Vivevu.Content.Tables;

namespace Vivevu.Content.Pictures;

/// <summary>Every atlas of the game, ready to be built.</summary>
public static class AllPictures
{
    /// <param name="content">The project's folder "content".</param>
    public static IReadOnlyList<AtlasSource> Read(string content)
    {
        var cast = CastMember.Read(Path.Combine(content, "cast.json"));
        var drawings = Path.Combine(content, "pictures");
        var sayings = new Sheets(new Project(Path.Combine(content, ".."), ""))["characters"].ToDictionary(
            row => row.Int("id"), row => row.Text("serif"));
        AtlasSource[] painted = [.. ColouredPieces.Paint(), .. GoldfishPlants.Paint(), Digits.Paint()];

        // Drawn and painted pictures of one name share their pages: so does all that lies on the board.
        return
        [
            .. DrawnPictures.Read(drawings)
                .Concat(painted)
                .Concat(FigurePictures.Paint(cast, sayings))
                .Concat(new SceneComposer(cast, drawings, painted.SelectMany(atlas => atlas.Pictures)).Paint())
                .GroupBy(atlas => atlas.Name)
                .Select(atlases => new AtlasSource(atlases.Key, [.. atlases.SelectMany(atlas => atlas.Pictures)])),
        ];
    }
}
