/*
 * Builds a full board for a measurement and returns it with play already begun. The picture
 * lookups are first pointed at the given content folder, then the fixed rows are parsed into a
 * stage, and the pictures named by that stage, the figure and the glasses are asked for before the
 * view joins the world.
 */
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Play.Bench;

/// <summary>A full board in play, for measuring.</summary>
internal static class SamplePlay
{
    private const string Figure = "skin_sd_0001_0001";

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

        int[] glasses = [1, 2, 3, 4];
        // The four-digit format turns unit 2 into skin_bubble_0002_0001.
        string[] faces = [.. glasses.Select(unit => $"skin_bubble_{unit:0000}_0001")];
        ShippedPictures.Use([Figure, .. faces, .. glasses.Select(glass => $"bubble_color_{glass:0000}")]);

        var looks = new BoardLooks(glasses, faces);
        // The fixed seed repeats the same random sequence at each opening.
        var view = world.Root.Add(new PazzleView(new PazzleOrder(stage), looks, Figure, new Random(1)));
        view.Play.Begin();
        return view;
    }
}
