using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Stories;
using Vivevu.Tests.Play;
using Vivevu.Ui;
using Vivevu.Units;

namespace Vivevu.Tests.Units;

public class UnitListTests
{
    [Test]
    public void InfoGoesBackToWhereItWasOpened()
    {
        using var game = UnitScene.With([.. Enumerable.Range(12, 48)]);

        game.Tap("next").Wait(0.5f).Tap("UnitMainImage").Drag("375,660", "200,660").Wait(0.5f);
        var centred = game.Find<UnitRollView>().All<UnitListContent>().Single(card => card.GetIsCenter()).nowUnit!;
        game.Tap("375,660").Until("鍵を かける");
        Assert.That(UnitInfoControl.instance!.GetNowSelectUnit(), Is.SameAs(centred).And.Not.SameAs(UnitInfoControl.UnitIn(0)));

        game.Settle().Back().Until("いちらん").Expect(centred.getUnitName());

        game.Tap("いちらん").Until("しぼりこみ").Settle();
        game.Find<ReuseScrollUnit>().VerticalPosition = 0;
        game.Wait(0.1f).TapUnit(59).Until("鍵を かける").Settle().Back().Until("しぼりこみ");
        Assert.That(game.Sees("unit_59"), "the list stands where it stood");
    }

    [Test]
    public void LookingAtTheListClearsTheNewMarksInSight()
    {
        using var game = UnitScene.With([.. Enumerable.Range(12, 48)]);
        game.Tap("いちらん").Until("しぼりこみ");
        Assert.That(game.Find<ReuseScrollUnit>().All<UnitBubble>().Single(cell => cell.UnitId == 13).Marks.IsNew);

        game.ServerSlow().TapUnit(12).Until("鍵を かける").Settle().Back().Until("しぼりこみ");

        Assert.That((game.Owned(12).IsNew, game.Owned(13).IsNew, game.Owned(59).IsNew), Is.EqualTo((false, false, true)));
        Assert.That(game.Sees("N"), Is.False);
    }

    [Test]
    public void NewMarksThatFailTogetherNeedOneRetry()
    {
        using var game = UnitScene.With([.. Enumerable.Range(12, 15)]);

        game.Tap("いちらん").Until("しぼりこみ").Settle().Do("server off").TapUnit(12).Until("通信エラー").Settle().Do("server on");
        game.Tap("もう一度").Tap("鍵を かける").Until("鍵を はずす");

        Assert.That(game.Account.Units.List.Count(unit => unit.IsNew), Is.Zero);
    }

    [TestCase("first_key")]
    [TestCase("first_order")]
    [TestCase("second_key")]
    public void TheBackKeyFoldsAnOpenChoiceInBeforeItClosesThePopup(string choice)
    {
        using var game = UnitScene.With(4);
        game.Tap("いちらん").Tap("しぼりこみ").Tap(choice).Wait(0.3f);
        var popup = game.Find<PopupUnitArray>();

        game.Back().Wait(1).Expect("バブルの色");
        Assert.That(popup.All<Accordion>().Any(accordion => accordion.isOpen), Is.False);

        game.Back().Wait(1);
        Assert.That(PopupManager.instance!.IsOpen(), Is.False);
    }

    [Test]
    public void OrderAndFilterHoldForListAndRollAndOutliveARestart()
    {
        using var game = UnitScene.With(4, 5, 8);

        game.Tap("いちらん").Tap("しぼりこみ").Tap("first_key").Wait(0.3f).Tap("レアリティ").Wait(0.3f);
        game.Tap("first_order").Wait(0.3f).Tap("降順").Wait(0.3f).Tap("second_key").Wait(0.3f).Tap("図鑑順").Wait(0.3f);
        game.Tap("★2").Tap("決定").Until("レアリティ・降順 図鑑順・昇順");
        Assert.That(UnitScene.Listed(), Is.EqualTo([4, 8, 1, 6, 11, 5]));

        game.Wait(3.2f);
        var cell = game.Find<ReuseScrollUnit>().CellOf(0)!;
        Assert.That((cell.SortCaption.Text, cell.SortCaption.Alpha, cell.Caption.Alpha), Is.EqualTo(("★ 5", 1, 0)));

        game.Tap("colour_2").Tap("reverse").Restart(SceneName.Unit);
        Assert.That(UnitScene.Listed(), Is.EqualTo([5, 1, 11, 4]));

        game.Tap("並びかえ").Tap("もとに もどす").Tap("決定").Until(() => UnitScene.Listed().Length == 7);
    }

    [Test]
    public void FilterThatHidesEverybodyCanBeUndone()
    {
        using var game = UnitScene.With();

        game.Tap("並びかえ").Tap("★2").Tap("★3").Tap("決定").Until("あう 仲間が いません");
        game.Tap("いちらん").Until("0人").Expect("あう 仲間が いません");
        game.Tap("しぼりこみ").Tap("★3").Tap("決定").Until("3人").Tap("もどる").Until("いまの お供");
    }

    [Test]
    public void ShortSortPopupDropsTheSecondKey()
    {
        using var game = UnitScene.With(4, 5);
        var store = UnitResources.instance!;
        store.setArrayInfo(new bool[8], new bool[5], 0, false, (int)UnitResources.ARRAY_INFO.LEVEL, true);

        game.Open("Unit_Array_Top").Tap("first_key").Tap("図鑑順").Tap("降順").Until(() => UnitScene.Listed()[0] == 11);

        Assert.That(UnitVartial.DescribeSort(), Is.EqualTo("図鑑順・降順"));
    }

    [Test]
    public void OtherSourcesHaveTheirOwnFilters()
    {
        using var game = UnitScene.With(3, 4, 8);
        var store = UnitResources.instance!;
        var list = ReuseScrollUnit.GetUnitList(game.World.Scenes.Stage);
        store.getBubbleViewList()[1] = store.getRareViewList()[4] = true;
        store.SetUserGetUnits([2]);

        list.InitListData(ReuseScrollUnit.ScrollType.UserStory);
        Assert.That(list.activeUnits.Select(unit => unit.getUnitID()), Is.EqualTo([3, 4]));

        list.InitListData(ReuseScrollUnit.ScrollType.Library);
        Assert.That(list.activeUnits, Has.Count.EqualTo(game.Tables.Unit.dataMaster.Count));
        Assert.That(
            (list.CellOf(0)!.IsEnabled, list.CellOf(1)!.IsEnabled, list.CellOf(1)!.Caption.Text), Is.EqualTo((false, true, "No.2")));
    }

    [Test]
    public void FiveHundredUnitsNeedOnlyTheCellsInSight()
    {
        using var game = UnitScene.With([.. Enumerable.Range(0, 496).Select(at => (at % 60) + 1)]);

        game.Tap("いちらん").Until("500人").Settle().Drag("375,300", "375,1000", 0.1f).Wait(2);

        Assert.That(game.Find<ReuseScrollUnit>().All<UnitBubble>().Count(), Is.LessThanOrEqualTo(45));
        Assert.That(game.Find<UnitCountLine>().Tint, Is.EqualTo(Microsoft.Xna.Framework.Color.Red), "more than there is room for");
    }

    [Test]
    public void RoomThatIsBoughtAtTheCountShowsAtOnce()
    {
        using var game = UnitScene.With();

        game.Tap("more_room").Until("現在の保有枠").Tap("decide")
            .Until(() => game.Find<UnitCountLine>().Text.EndsWith("/ 105", StringComparison.Ordinal));

        Assert.That(game.Account.Units.Capacity, Is.EqualTo(105));
    }

    [Test]
    public void DetailSheetTellsTheUnitsOwnSkill()
    {
        using var game = UnitScene.With();

        game.Open("Unit_Detail").Until(UnitInfoControl.UnitIn(0)!.GetSkillText());
    }

    [TestCase("Unit_02_Reinforce_Exec", "いちらん")]
    [TestCase("UnitInfo", "いちらん")]
    [TestCase("Unit_Exchange", "リセット")]
    [TestCase("Unit_Favorite", "お供を えらぶ")]
    public void WishForAFirstMenuHoldsForOneVisit(string menu, string shown)
    {
        using var game = new TestGame();
        StaticFunctions_Unit.SetFirstMenu(menu);

        game.Tap("仲間").UntilScene(SceneName.Unit).Expect(shown);
        game.Tap("ホーム").UntilScene(SceneName.Home).Tap("仲間").UntilScene(SceneName.Unit).Expect("編成");
        game.Back().UntilScene(SceneName.Home);
    }

    [Test]
    public void ZoomSlidesThroughThreePicturesAndComesRound()
    {
        using var game = UnitScene.With();
        game.Tap("くわしく").Tap("大きく").Wait(0.5f);
        var picture = game.Find<UnitScrollImage>().Find<Sprite>("main")!;
        Assert.That(picture.Source, Is.EqualTo("skin_main_0001_0001"));

        foreach (var x in (float[])[-550, 550, 0])
        {
            game.Tap("next").Wait(0.4f);
            Assert.That(picture.Parent!.Position.X, Is.EqualTo(x));
        }

        game.Back().Wait(0.5f).Tap("もどる").Until("いちらん");
    }

    [Test]
    public void FirstVisitsAreExplainedOnce()
    {
        using var game = new TestGame(SceneName.Home, account => account.Tutorials.Menu = 0);

        game.Tap("仲間").Until(() => StoryManager.isPlaying).Read();
        game.Tap("交換").Until(() => StoryManager.isPlaying).Read().Settle().Expect("リセット");

        Assert.That(
            game.Account.Tutorials.Menu, Is.EqualTo((1 << (int)Tutorial.MenuID.UnitTop) | (1 << (int)Tutorial.MenuID.UnitChangeItem)));
        game.Tap("もどる").Tap("交換").Until("リセット").Wait(1);
        Assert.That(StoryManager.isPlaying, Is.False);
    }

    [TestCase(1125, 2436, 1.024f)]
    [TestCase(1080, 2000, 1.041f)]
    [TestCase(750, 1334, 1)]
    [TestCase(768, 1024, 1)]
    public void TallScreensEnlargeThePicture(int width, int height, float scale)
        => Assert.That(UnitImageSizeAdjuster.ScaleFor(new(width, height)), Is.EqualTo(scale).Within(0.001));
}
