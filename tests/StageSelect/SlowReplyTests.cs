/*
 * Taps again while the server is slow and checks that the first tap alone decides what happens.
 * Places are measured beforehand with PlaceOf, because a tap by name would wait and miss the
 * moment being tested. Popups then shows whether one popup too many has opened.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Server.Player;
using Vivevu.StageSelect;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.StageSelect;

/// <summary>An impatient player on the stage map, who taps again before the first tap has had its answer.</summary>
public class SlowReplyTests
{
    private const int LastBeforeGate = 8;

    [Test]
    public void SecondStageIsIgnoredWhileTheFirstLoads()
    {
        using var game = OpenMap(cleared: 6);
        // Stage 1 is already won and could be opened, so only the loading of stage 7 keeps this
        // tap from working.
        var first = PlaceOf(game, "stage_1");

        game.ServerSlow().Tap("stage_7").Tap(first).Until("あそぶ").Wait(2).Expect("ステージ  7");

        Assert.That(Popups(game), Is.EqualTo(new[] { "Menu_Stage" }));
        Assert.That(DeliveryDataManager.instance!.GetStageId(), Is.EqualTo(7));
    }

    [Test]
    public void ChapterListStaysClosedWhileAStageLoads()
    {
        using var game = OpenMap(cleared: 2);
        var chapters = PlaceOf(game, "巻えらび");

        game.ServerSlow().Tap("stage_3").Tap(chapters).Until("あそぶ").Wait(2).Expect("ステージ  3");

        Assert.That(game.Find<SceneInitializeMenu>().currentMenu, Is.EqualTo(nameof(SceneInitializeMenu.MenuIndex.Stage_01_Map)));
    }

    [Test]
    public void GateOpensEvenIfThePlayerTriesToCloseItsPopup()
    {
        using var game = OpenMap(cleared: LastBeforeGate);
        game.Tap("gate").Until("通る").Wait(1);
        var close = PlaceOf(game.Find<PopupStageBarrier>().Paper.CloseButton!);

        // Neither the close button nor going back may call off the request that is under way;
        // stage 9 opens afterwards and one gate is recorded.
        game.ServerSlow().Tap("通る").Tap(close).Back().Wait(2);
        game.Tap($"stage_{LastBeforeGate + 1}").Until($"ステージ  {LastBeforeGate + 1}");

        Assert.That(game.Account.Stages.OpenBarriers, Has.Count.EqualTo(1));
    }

    [Test]
    public void RetryAfterAClearOpensOneStartPopup()
    {
        using var game = OpenMap(cleared: 2);
        var first = PlaceOf(game, "stage_1");
        // The place of stage 1 was taken before the puzzle, and the tap below relies on the map
        // returning to the same position.
        game.Tap("stage_3").Until("あそぶ").Tap("あそぶ").UntilScene(SceneName.Puzzle).Autoplay().Until("もういちど").Wait(10).Tap("もういちど");

        game.Until("スキップ").Tap("スキップ").Tap("とばす").UntilScene(SceneName.Quest);
        Assert.That(Popups(game), Is.Empty, "the stars are still lighting up");
        // This tap comes before the start popup and must neither open stage 1 nor add a second
        // popup.
        game.Tap(first).Wait(4).Expect("ステージ  3");

        Assert.That(Popups(game), Is.EqualTo(new[] { "Menu_Stage" }));
        game.Tap("あそぶ").UntilScene(SceneName.Puzzle);
        Assert.That(DeliveryDataManager.instance!.GetStageId(), Is.EqualTo(3));
    }

    [Test]
    public void PlayIsPaidOnceAndCannotBeCalledOff()
    {
        using var game = OpenMap(cleared: 2);
        var stamina = game.Account.Stamina.Points;
        game.Tap("stage_3").Until("あそぶ").Wait(1);
        var play = PlaceOf(game, "あそぶ");

        // Two taps on the button and one step back still lead into the puzzle and cost one stamina
        // in all.
        game.ServerSlow().Tap(play).Tap(play).Back().UntilScene(SceneName.Puzzle);

        Assert.That(game.Account.Stamina.Points, Is.EqualTo(stamina - 1));
    }

    [Test]
    public void StartPopupComesBackOnceAfterThePartnerIsChosenAutomatically()
    {
        using var game = OpenMap(cleared: 2);
        var first = PlaceOf(game, "stage_1");

        // The short wait puts the tap on stage 1 between the request and its answer.
        game.Tap("stage_3").Until("おまかせ").ServerSlow().Tap("おまかせ").Wait(0.3f).Tap(first).Until("閉じる").Tap("閉じる");
        game.Until("あそぶ").Wait(2).Expect("ステージ  3");

        Assert.That(Popups(game), Is.EqualTo(new[] { "Menu_Stage" }));
    }

    private static TestGame OpenMap(int cleared) => new TestGame(SceneName.Quest, account => Clear(account, cleared)).Wait(1);

    private static void Clear(Account account, int stages)
    {
        // Records the stages from 1 without a gap, so the next one to play is the given number
        // plus one.
        for (var stage = 1; stage <= stages; stage++)
            account.Stages.Record(stage, 3, 1000);
    }

    // A tap by name waits until its target is free; a tap on a place lands at once.
    private static string PlaceOf(TestGame game, string what) => PlaceOf(game.Driver.Sight.Find(what)[0]);

    private static string PlaceOf(Node node)
    {
        // Takes the centre of the node's own rectangle into world coordinates, in the form \"x,y\"
        // that Tap accepts as a place.
        var place = node.ToWorld(node.Rect.Centre);
        return $"{place.X},{place.Y}";
    }

    private static string[] Popups(TestGame game) => [.. game.Driver.Sight.Visible().OfType<PopupBase>().Select(popup => popup.Name)];
}
