using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Tests.Play;
using Vivevu.Units;

namespace Vivevu.Tests.Units;

public class OlderScreenTests
{
    [Test]
    public void TheTwoViewsOfAUnitSwitchOneAtATime()
    {
        using var game = UnitScene.With();
        var popup = game.Open("Unit_MainDetail").Until("スキル発動").Find<PopupUnitMainDetail>();

        game.Tap("すがた").Tap("ステータス").Wait(1);
        Assert.That(popup.nowShow, Is.EqualTo(PopupUnitMainDetail.SHOWCASE.GREPHIC), "a tap in the fade is dropped");

        game.Tap("ステータス").Wait(1);
        Assert.That(popup.nowShow, Is.EqualTo(PopupUnitMainDetail.SHOWCASE.STATE));
    }

    [TestCase("いちらん", "Unit_00_Top")]
    [TestCase("強化", "Unit_01_Reinforce_new")]
    [TestCase("着せかえ", "Unit_20_Skin_Set")]
    [TestCase("小噺", "Library_03_UnitSelect")]
    public void EachEntryOpensTheMenuThatItNames(string entry, string menu)
    {
        using var game = new TestGame();

        game.Open("Unit_Entries").Tap(entry).Until(() => game.Scene == SceneName.Unit).UntilScene(SceneName.Unit);
        Assert.That(((SceneInitializeUnit)SceneInitializeBase.instance!).currentMenu, Is.EqualTo(menu));
    }

    [Test]
    public void TheCardChangesThePartnerOnTheServerAndLeadsToTheDetails()
    {
        using var game = UnitScene.With();

        game.Open("Unit_BubbleList").TapUnit(2).Open("Unit_Menu").Tap("favorite").Until("お供 変更").Tap("閉じる").Wait(0.3f);
        Assert.That(game.PartyKinds()[0], Is.EqualTo(2));

        var flagged = game.Find<UnitBubblePages>().All<UnitBubble>().Single(cell => cell.IsLive && cell.Marks.Flag == UnitFlag.Partner);
        Assert.That(flagged.UnitId, Is.EqualTo(2), "the list under the card follows");

        game.Tap("くわしく").Until("大きく").Wait(0.5f);
        Assert.That(game.Sees("やめる"), Is.False);
    }

    [Test]
    public void ThePagedListBeginsAtThePartnerAndTurnsByAShortSwipe()
    {
        using var game = UnitScene.With(3, 4, 5, 7, 8);

        UnitResources.instance!.SetParty(0, game.Owned(8).Id);
        game.Open("Unit_BubbleList");
        var pages = game.Find<UnitBubblePages>();
        Assert.That(
            (pages.nowBoxNumber, game.Sees("unit_8"), game.Sees("next"), game.Sees("previous")), Is.EqualTo((1, true, false, true)));

        game.Drag("400,350", "409,350").Wait(0.3f);
        Assert.That(pages.nowBoxNumber, Is.EqualTo(1));
        game.Drag("400,350", "411,350").Wait(0.3f);
        Assert.That(pages.nowBoxNumber, Is.Zero);

        var hidden = UnitResources.instance.getBubbleViewList();
        hidden[UnitResources.instance.getUserLikeUnitData()!.getBubbleColor() - 1] = true;
        game.Tap("reverse");
        Assert.That((pages.getWidthCount(), game.Sees("next")), Is.EqualTo((1, false)));

        Array.Fill(hidden, true);
        game.Tap("reverse");
        Assert.That(pages.getUserBubbleList(), Has.Count.EqualTo(9), "a filter that hides all hides nothing");
    }

    [Test]
    public void TheMissionStripIsClaimedStepByStep()
    {
        using var game = UnitScene.With();
        var popup = game.Open("Unit_Mission").Find<PopupUnitMission>();
        var strip = game.Find<MissionScroll>();

        game.Hold("next", 0.5f);
        Assert.That(strip.HorizontalPosition, Is.InRange(0.1f, 0.2f));

        game.Tap("うけとる").Tap("うけとる").Wait(1.1f);
        Assert.That(popup.mission.currentId, Is.EqualTo(1), "no second claim while the figure walks");

        for (var step = 1; step < 11; step++)
            game.Tap("うけとる").Wait(1.1f);

        game.Expect("ミッション達成おめでとう！");
        Assert.That((strip.rtCurrentMission.IsActive, strip.rtSD.Position.X), Is.EqualTo((false, MissionScroll.XOf(10))));
    }

    [Test]
    public void TheMainPictureFadesToASecondOneAndBack()
    {
        using var game = UnitScene.With();
        var image = game.Open("Unit_Menu").Find<UnitMainImage>();
        var picture = image.Find<Sprite>()!;
        var own = picture.Source;

        image.Run(image.changeSkin("icon_star"));
        game.Wait(6.5f);
        Assert.That((picture.Source, picture.Alpha), Is.EqualTo(("icon_star", 1)));
        game.Wait(6);
        Assert.That(picture.Source, Is.EqualTo(own));
    }
}
