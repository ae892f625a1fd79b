using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Play.Bench;

/// <summary>A full board in play, for measuring.</summary>
internal static class SamplePlay
{
    private static readonly string[] rows =
    [
        "R R G B B Y G G",
        " B Y R G G B Y",
        "G G B Y R R B Y",
        " R B B Y G R R",
        "Y R G G B B Y R",
        " B Y Y R G G B",
        "R G B B Y Y G R",
        " G R R B Y G B",
    ];

    public static PazzleView Open(World world, string content)
    {
        AppPackage.Folder = Path.Combine(content, "app");
        ShippedPictures.ServerFolders = AppPackage.PictureFolders(Path.Combine(content, "assets"));

        var stage = StageText.Board(rows);
        stage.rest = 40;
        ShippedPictures.Use([.. SceneInitializePazzle.Files, .. FieldFrame.PicturesOf(stage)]);

        var looks = new BoardLooks(
            [1, 2, 3, 4], ["skin_bubble_0001_0001", "skin_bubble_0002_0001", "skin_bubble_0003_0001", "skin_bubble_0004_0001"]);
        var view = world.Root.Add(new PazzleView(new PazzleOrder(stage), looks, "skin_sd_0001_0001", new Random(1)));
        view.Play.Begin();
        return view;
    }
}
