using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui.Lists;

/// <summary>Cells are 100 apart here, and the middle one stands at 375,667.</summary>
public class DrumrollTests : WorldTests
{
    private readonly List<int> selected = [];

    [SetUp]
    public void Forget() => selected.Clear();

    [TestCase(4, 7)]
    [TestCase(5, 7)]
    [TestCase(7, 9)]
    public void ARollBeginsRoundItsId(int viewCount, int cells)
    {
        var roll = World.Root.Add(new SelectableDramroll(() => new Cell()) { viewCount = viewCount });
        roll.Initialized(0);

        Assert.That(roll.listItems.Select(cell => cell.id), Is.EqualTo(Enumerable.Range(30 - (cells / 2), cells).Select(id => id % 30)));
        Assert.That((roll.GetCenterItem(), roll.GetNextItem()), Is.EqualTo((cells / 2, (29, 1))));
    }

    [Test]
    public void DragTapAndStepEachEndOnOneCell()
    {
        var roll = Open(ids: 30);

        Driver.Drag("600,667", "280,667").Wait(0.5f);
        Assert.That((Seen(roll), roll.isClickOnly), Is.EqualTo(("1 2 3 4 5", false)));

        Driver.Tap(175, 667).Tap(475, 667).Wait(0.5f);
        Assert.That((Seen(roll), roll.isClickOnly), Is.EqualTo(("29 0 1 2 3", true)), "a tap during the glide doesn't count");

        for (var i = 0; i < 2; i++)
        {
            roll.OnSelectLeft(isPlaySound: false);
            Driver.Wait(0.5f);
        }

        Driver.Drag("375,300", "100,667").Wait(0.5f);
        Assert.That(Seen(roll), Is.EqualTo("27 28 29 0 1"), "a drag from outside doesn't count");
        Assert.That(selected, Is.EqualTo(new[] { 3, 1, 0, 29 }));
        Assert.That(roll.pageCtrl!.page, Is.EqualTo(29));
        Assert.That(roll.All<Cell>().Where(cell => cell.GetIsCenter()).Select(cell => cell.id), Is.EqualTo(new[] { 29 }));
    }

    [TestCase(30, 5, -5, "3 4 5 6 7")]
    [TestCase(30, 17, 13, "15 16 17 18 19")]
    [TestCase(10, 5, 5, "3 4 5 6 7")]
    [TestCase(3, 0, 3, "1 2 0 1 2")]
    [TestCase(500, 240, -240, "238 239 240 241 242")]
    [TestCase(30, 30, 0, "28 29 0 1 2")]
    public void AnIdIsReachedTheShorterWay(int ids, int id, int cellsToTheRight, string seen)
    {
        var roll = Open(ids);

        roll.currentId = id;
        Driver.Wait(0.5f);

        Assert.That(roll.listItems[0].Parent!.Position.X, Is.EqualTo(cellsToTheRight * 100).Within(0.1f));
        Assert.That((Seen(roll), roll.isMove), Is.EqualTo((seen, false)));
        Assert.That(selected, Is.EqualTo(new[] { id }));
    }

    [TestCase(1)]
    [TestCase(2)]
    public void AStepToTheRightGoesThereWithFewIdsToo(int ids)
    {
        var roll = Open(ids);

        roll.OnSelectRight(isPlaySound: false);
        Driver.Wait(0.5f);

        Assert.That(roll.GetCenterItem(), Is.EqualTo(4));
    }

    [Test]
    public void ARollWithoutIdsStaysUnbuilt()
    {
        var roll = Open(ids: 0);

        roll.OnSelectRight(isPlaySound: false);
        Driver.Drag("600,667", "280,667");

        Assert.That((roll.isInit, roll.isMove, selected.Count), Is.EqualTo((false, false, 0)));
    }

    [TestCase(2, "drag to the left", 0)]
    [TestCase(0, "drag to the right", 2)]
    [TestCase(2, "step right", 0)]
    [TestCase(0, "step left", 2)]
    [TestCase(2, "tap on the right", 0)]
    [TestCase(0, "tap on the left", 2)]
    [TestCase(0, "tap on the right", 1)]
    public void ARollOfThreeUnitsPassesOverItsEmptyCells(int start, string move, int id)
    {
        var roll = World.Root.Add(new SelectableDramroll(() => new Cell(units: 3)) { Size = new(750, 100), arrayMax = 5, isUnit = true });
        roll.Initialized(start);
        var side = move.EndsWith("right", StringComparison.Ordinal) ? 1 : -1;

        if (move.StartsWith("drag", StringComparison.Ordinal))
            Driver.Drag("375,667", $"{375 + (side * 110)},667");
        else if (move.StartsWith("tap", StringComparison.Ordinal))
            Driver.Tap(375 + (side * 100), 667);
        else if (side > 0)
            roll.OnSelectRight(isPlaySound: false);
        else
            roll.OnSelectLeft(isPlaySound: false);

        Driver.Wait(0.5f);
        roll.OnClickMissionTree();

        var centre = roll.listItems[roll.GetCenterItem()];
        Assert.That((roll.currentId, centre.id), Is.EqualTo((id, id)));
        Assert.That(roll.All<Cell>().Where(cell => cell.WasHandedOn), Is.EqualTo(new[] { centre }));
        Assert.That((roll.FindUnitContent(101)?.id, roll.FindUnitContent(104)), Is.EqualTo((1, (ListItemBase?)null)));
    }

    [Test]
    public void CoupledRollsGoEquallyFarAndSoundOnce()
    {
        using var game = new TestGame("Rolls");
        var rolls = game.World.Root.All<SelectableDramroll>().Where(roll => roll.synchro is not null).ToArray();

        game.Drag("660,934", "100,934").Wait(0.5f);
        Assert.That(rolls.Select(roll => roll.currentId), Is.EqualTo(new[] { 3, 3 }));
        Assert.That(game.Sound.Played.Where(cue => cue != "ST_HOUDAI").TakeLast(2), Is.EqualTo(new[] { "ALL_SCROLL", "ST_SELECT" }));
        Assert.That(game.Sound.Played.Count(cue => cue == "ST_HOUDAI"), Is.InRange(5, 7), "each third of 18 moves");

        game.Tap("111,749").Wait(0.5f);
        Assert.That(rolls.Select(roll => (roll.currentId, roll.isMove)), Is.All.EqualTo((1, false)), "the other one can lead too");
    }

    /// <summary>The ids of the five cells in the middle, from left to right.</summary>
    private static string Seen(SelectableDramroll roll) => string.Join(' ', Enumerable.Range(-2, 5)
        .Select(place => roll.listItems.Single(cell => Math.Abs(roll.ToLocal(cell.WorldPosition).X - (place * 100)) < 0.1f).id));

    private SelectableDramroll Open(int ids) => World.Root.Add(new SelectableDramroll(() => new Cell())
    {
        Size = new(750, 100),
        arrayMax = ids,
        onSelect = selected.Add,
        pageCtrl = new PageControll("dot", "dot_on"),
        initOnAwake = true,
    });

    private sealed class Cell : ListItemBase, IUnitRollItem
    {
        private readonly int units;
        private bool isCentre;

        public Cell(int units = 0) => (this.units, Size) = (units, new(90));

        public UnitBubbleData? nowUnit => id < units
            ? new(new() { [UnitResources.UNIT_INFO.UNIQUE_ID] = 100 + id, [UnitResources.UNIT_INFO.UNIT_ID] = 1 })
            : null;

        public bool WasHandedOn { get; private set; }

        public bool GetIsCenter() => isCentre;

        public void OnClickMissionTree() => WasHandedOn = true;

        public override void OnCenter() => isCentre = true;

        public override void OnNotCenter() => isCentre = false;
    }
}
