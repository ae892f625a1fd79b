/*
 * Tests the store of the player's units: reading server records, the partner, chosen clothes,
 * skill values, sorting and reward icons. Each test starts with a temporary data folder, two small
 * hand-made tables and a new store inside a new World. The records go in as loosely typed
 * dictionaries, as a server would send them, and come out as UnitBubbleData. The list of units is
 * static and outlives the store, so it is emptied both before and after a test.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Tables;
using static Vivevu.Player.UnitResources;

namespace Vivevu.Tests.Player;

/// <summary>
/// The tables, the data folder and the list of units are static, so tests running side by side
/// would overwrite each other's.
/// </summary>
[NonParallelizable]
public class UnitStoreTests
{
    private string oldFolder = "";
    private DirectoryInfo folder = null!;
    private World world = null!;
    private UnitResources store = null!;

    [SetUp]
    public void Open()
    {
        oldFolder = SystemFiles.Folder;
        folder = Directory.CreateTempSubdirectory("units");
        SystemFiles.Folder = folder.FullName;

        LoadedTables.Unit = new UnitTable { listMaster = [Row(1, rare: 3, "いち"), Row(2, rare: 5, "に"), Row(3, rare: 1, "さん")] };
        LoadedTables.Skill = new SkillTable { list = [new("A", 1, "花火", "{0}個 わり {1}点", 13, 8, 10, 110, 3, 3, "")] };

        world = new World();
        store = world.Root.Add(new UnitResources());
        getUserUnitData().Clear();
    }

    [TearDown]
    public void Close()
    {
        world.Dispose();
        getUserUnitData().Clear();
        SystemFiles.Folder = oldFolder;
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// Even growth from 10 at level 1 to 110 at level 100 would give 59.49 at level 50 and 108.99
    /// at level 99. The expected values are the next whole numbers up, and 110 itself is reached at
    /// 100.
    /// </summary>
    [TestCase(1, 10)]
    [TestCase(50, 60)]
    [TestCase(99, 109)]
    [TestCase(100, 110)]
    public void SkillGrowsAndKeepsTheLastStepForTheEnd(int level, int expected)
        => Assert.That(Make(1, skillLevel: level).GetSkillParam0(0), Is.EqualTo(expected));

    /// <summary>
    /// The argument is the number of levels to add: 1 + 98 is level 99, where the first value is
    /// 109, hence +99. The second value is 3 at both ends and gets no bracket.
    /// </summary>
    [Test]
    public void PreviewMarksOnlyWhatChanges()
        => Assert.That(Make(1, skillLevel: 1).GetSkillText(98), Is.EqualTo("10(+99)個 わり 3点"));

    [Test]
    public void PartOfARecordChangesOnlyWhatItTells()
    {
        store.SetUserUnitData(Record(5, 1));
        // The id comes as text here and as a number before, yet both must find unit 5. The
        // experience is not told and stays at 70.
        store.SetUserUnitData(new Dictionary<string, object?> { ["unique_id"] = "5", ["unit_level"] = 12, ["skin_id_main"] = 4 });

        var unit = getUserUnitData()[5];
        Assert.That((unit.getUnitLevel(), unit.getUnitExp()), Is.EqualTo((12, 70L)));
        Assert.That(unit.myData, Does.Not.ContainKey(UNIT_INFO.SKIN_ID_MAIN));
    }

    [TestCase("unit_level")]
    [TestCase("unit_id")]
    public void SpoiltRecordLeavesTheWholeListAsItWas(string key)
    {
        store.SetUserUnitDataList([Record(5, 1), Record(6, 2)], isClear: true);
        var spoilt = Record(8, 3);
        // For unit_id the key stays missing; for unit_level it is put back below with text that is
        // no number.
        spoilt.Remove(key);

        if (key == "unit_level")
            spoilt[key] = "three";

        // The good record 7 stands before the spoilt one, so the old list must be neither cleared
        // nor added to until the whole new list has been read.
        Assert.That(() => store.SetUserUnitDataList([Record(7, 3), spoilt], isClear: true), Throws.TypeOf<FormatException>());
        Assert.That(getUserUnitData().Keys, Is.EqualTo(new[] { 5, 6 }));
    }

    [Test]
    public void LostPartnerIsReplacedByTheFirstUnit()
    {
        store.SetUserUnitDataList([Record(9, 2), Record(5, 1)], isClear: true);
        // No unit has this id. The replacement is 5, the lowest id, although 9 came first in the
        // list, and it is written back to both places that hold the partner.
        store.setLikeData(201802111);

        Assert.That(store.getUserLikeUnitData(out var isError)!.getUnitBubbleID(), Is.EqualTo(5));
        Assert.That(isError);
        Assert.That((store.getLikeData(), UserData.my_unit_id), Is.EqualTo((5, 5)));
    }

    [Test]
    public void ChosenClothesOutliveNewLists()
    {
        var dressed = Record(5, 1);
        // The records themselves say 0 for the clothes, so the 3 and 1 expected at the end can
        // come only from the kept outfit.
        dressed["skin_id_main"] = dressed["skin_id_bubble"] = dressed["skin_id_cutin"] = dressed["skin_id_sd"] = 0;
        store.SetUserUnitDataList([dressed], isClear: true);
        ChosenSkins.Keep(getUserUnitData()[5].getUnitCharacterID(), new Outfit(3, 2, 1, 3));

        SystemFiles.Folder = folder.FullName;
        store.SetUserUnitDataList([dressed], isClear: true);

        Assert.That(getUserUnitData()[5].getSelectUnitMainImageNumber(), Is.EqualTo(3));
        Assert.That(getUserUnitData()[5].getSelectUnitCutinImageNumber(), Is.EqualTo(1));
    }

    [Test]
    public void ListsSortByTwoKeysAndNeverTie()
    {
        // Units 3 and 1 are equal in kind, level and date, which leaves their ids to decide. Order
        // is stable, so a tie would keep 3 before 1 and fail the test.
        UnitBubbleData[] units = [Make(1, id: 3, level: 4), Make(2, id: 2, level: 9), Make(1, id: 1, level: 4)];
        store.setArrayInfo(new bool[8], new bool[5], (int)ARRAY_INFO.LEVEL, true, (int)ARRAY_INFO.NOT_SETTING, false);
        store.init();
        var order = new UnitBubbleCompare();
        order.init();

        Assert.That(units.Order(order).Select(unit => unit.getUnitBubbleID()), Is.EqualTo(new[] { 2, 1, 3 }));
    }

    [Test]
    public void SortSettingsWorkWithoutTheirFile()
    {
        var path = Path.Combine(folder.FullName, "ArrayInfo.dat");
        // The settings file is held open without sharing, and a directory takes the name with
        // ".new", so neither can be used as a file. The store must fall back to its defaults
        // without throwing.
        using var unreadable = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None);
        Directory.CreateDirectory(path + ".new");

        store.init();
        store.changeSortInfo();

        Assert.That((store.getNowArrayData(), store.getNowOrderData()), Is.EqualTo(((int)ARRAY_INFO.DATE, true)));
    }

    [TestCase(12)]
    [TestCase(99)]
    [TestCase(-1)]
    public void UnknownKindOfRewardHasNoNameAndLeavesItsPicture(int kind)
    {
        var icon = new Sprite("plate");
        var picture = icon.Picture;

        PresentIconUtil.SetSprite(icon, (PresentType)kind, 1);

        Assert.That(icon.Picture, Is.Not.Null.And.SameAs(picture));
        // The name is empty, but the count is still appended.
        Assert.That(PresentIconUtil.GetName((PresentType)kind, 1, 3), Is.EqualTo(" x3"));
    }

    private static UnitTable.Master Row(int id, int rare, string reading)
        => new(id, id, reading, reading, rare, id, 6, 2, "A", 1, "P", 1, "", 1, 1, 0, "", "", "", "", "", "", 0);

    private static UnitBubbleData Make(int kind, long id = 1, int level = 1, int skillLevel = 1) => new(new Dictionary<UNIT_INFO, long>
    {
        [UNIT_INFO.UNIQUE_ID] = id, [UNIT_INFO.UNIT_ID] = kind, [UNIT_INFO.UNIT_LV] = level,
        [UNIT_INFO.SKILL_LV] = skillLevel, [UNIT_INFO.DATE] = 100,
    });

    /// <summary>
    /// The experience is text among numbers on purpose, so that reading has to accept both.
    /// </summary>
    private static Dictionary<string, object?> Record(long id, int kind)
        => new() { ["unique_id"] = id, ["unit_id"] = kind, ["unit_level"] = 3, ["unit_exp"] = "70" };
}
