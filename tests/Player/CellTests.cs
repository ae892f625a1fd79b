/*
 * Checks that picture cells which are reused for one thing after another show only the latest,
 * even when pictures arrive late. Most tests open a TestGame on a scene, add a cell to its world,
 * show several things in a row and compare what the cell holds. The last one scrolls a whole grid
 * and measures the memory it allocates. Time passes only through the game's own waits and steps,
 * so a request stays pending until a test lets it finish.
 */
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Player;

public class CellTests
{
    [Test]
    public void ALateFaceNeverLandsOnAnotherUnitsCell()
    {
        using var game = new TestGame("Rolls");
        var cell = game.World.Root.Add(new UnitCell());
        var face = cell.Find<Sprite>("face")!;

        // Unit 30 has not been fetched yet, so the loading icon stands in for its face.
        cell.Show(30);
        Assert.That(face.Picture, Is.Not.Null.And.SameAs(Pictures.Shared.Find(AssetBundleManager.spriteLoadingIcon)));

        cell.Show(1);
        // Waits until the face of 30 has really arrived, then half a second more, so that a wrong
        // late assignment would have time to show.
        game.Until(() => Pictures.Shared.Find(FaceOf(30)) is not null).Wait(0.5f);
        Assert.That(face.Source, Is.EqualTo(FaceOf(1)));

        cell.Show(30);
        Assert.That(face.Source, Is.EqualTo(FaceOf(30)), "a face that has come once is there at once");
    }

    [Test]
    public void ALateFigureNeverReplacesOneThatWasAskedForAfterIt()
    {
        using var game = new TestGame("Rolls");
        var figure = game.World.Root.Add(new LoadedFigure());
        figure.Run(figure.Show(character: 1, skin: 1));
        game.Until(() => figure.Figure is not null);
        var first = figure.Figure;

        // Character 9 is overtaken by a second request for character 1 before any time passes; the
        // very same figure object must remain.
        figure.Run(figure.Show(character: 9, skin: 1));
        figure.Run(figure.Show(character: 1, skin: 1));
        game.Wait(1);

        Assert.That(figure.Figure, Is.SameAs(first));
    }

    [Test]
    public void ACellKeepsNothingOfTheUnitBefore()
    {
        using var game = new TestGame("Rolls");
        var partner = UnitResources.instance!.getUserLikeUnitData()!;
        partner.setUnitProtection(1);
        var taps = 0;
        var cell = game.World.Root.Add(new UnitCell(clicked: () => taps++));

        cell.Show(partner);
        cell.IsChosen = cell.IsDimmed = true;
        Assert.That((cell.Caption.Text, cell.Marks.Flag, cell.Marks.IsProtected), Is.EqualTo(("LV 1", UnitFlag.Partner, true)));

        cell.Show(12, "No.12", isUnknown: true);
        cell.Click();
        Assert.That(
            (cell.Marks.Flag, cell.Marks.IsProtected, cell.IsChosen, cell.IsDimmed), Is.EqualTo((UnitFlag.None, false, false, false)));
        Assert.That(taps, Is.Zero, "never obtained");

        cell.Show(partner);
        // The count is 1 after two clicks, so the click on the unknown unit was swallowed while
        // this one went through.
        cell.Click();
        Assert.That((taps, cell.Find<Sprite>("face")!.Bleach), Is.EqualTo((1, 0)));
    }

    [Test]
    public void NamesUnderPicturesBreakOnlyBetweenWords()
    {
        using var game = new TestGame("Rolls");
        var name = new ThingName(width: 114);
        List<Box> lines = [];

        foreach (var thing in LoadedTables.Item.dataPazzle.Values.Select(item => item.name))
        {
            name.Show(thing);
            name.FindBoxes(0, thing.Length, lines);
            // One box comes back for each line laid out. A line wrapped inside a word, without a
            // line feed in the text, would give more boxes than expected.
            Assert.That(lines, Has.Count.EqualTo(name.Text.Count('\n') + 1), thing);
        }
    }

    [Test]
    public void AnItemCellTellsItsStockAndForgetsWhatWasPicked()
    {
        using var game = new TestGame("Rolls");
        var cell = game.World.Root.Add(new ItemCell(new(134, 122)));

        cell.Show(PresentType.ItemUnit, 1, count: 1200);
        cell.Picked = 4;
        Assert.That(Words(), Is.EqualTo(new[] { "×1,200", "4" }));

        // Picked is not set again here, so an old "4" in the list of words would mean that it
        // survived the new item.
        cell.Show(PresentType.ItemUnit, 2, count: 0);
        Assert.That(Words(), Is.EqualTo(new[] { "なし" }));
        Assert.That(cell.All<Sprite>().Select(sprite => sprite.Picture?.Name), Has.Member("unit_002"));

        string[] Words() => [.. cell.All<Label>().Select(label => label.Text).Where(text => text.Length > 0)];
    }

    [Test]
    public void AScrollThroughFiveHundredUnitsLeavesLittleOnTheHeap()
    {
        using var game = new TestGame("Cells");
        var grid = game.Find<RecyclingGrid<int, UnitCell>>();
        const int Frames = 600;

        // The first time, the faces are fetched.
        Scroll();
        game.Wait(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Scroll();

        // The division is between whole numbers, so the second scroll passes as long as it
        // allocates fewer than 300,000 bytes in total.
        Assert.That((GC.GetAllocatedBytesForCurrentThread() - before) / Frames, Is.LessThan(500));
        Assert.That(grid.CellOf(499), Is.Not.Null);

        void Scroll()
        {
            for (var frame = 0; frame <= Frames; frame++)
            {
                // Runs from 1 down to 0 inclusive, which ends on the last of the five hundred
                // units, index 499.
                grid.VerticalPosition = 1 - ((float)frame / Frames);
                game.World.Step();
            }
        }
    }

    /// <summary>
    /// Both numbers are padded to four digits: character 1 with image 1 gives
    /// skin_icon_main_0001_0001.
    /// </summary>
    private static string FaceOf(int unitId)
        => $"skin_icon_main_{new UnitData(unitId).characterNumber:D4}_{new UnitData(unitId).unitImage:D4}";
}
