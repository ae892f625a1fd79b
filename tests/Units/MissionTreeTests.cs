using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;
using Vivevu.Stories;
using Vivevu.Tests.Play;
using Vivevu.Ui;
using Vivevu.Units;

namespace Vivevu.Tests.Units;

/// <summary>Played on the tree of four stars, whose trunk begins with coins, a tale, items, and a hand-over for a level cap.</summary>
public class MissionTreeTests
{
    private const int Kind = 36;
    private const int HandOver = 4;
    private const int ScoreUp = 7;
    private const string Success = "鍛錬 達成！";

    [Test]
    public void HandOverTakesItsItemsOnceAndTheCapOutlivesARestart()
    {
        using var game = OpenTree(claimed: HandOver - 1, firstItems: 7, secondItems: 3);

        game.Tap("node_1_3").Tap("わたす").Tap("やめる").Tap("claim").Until("hand_over").Wait(0.5f).ServerSlow();
        game.TapTwice("hand_over");
        game.Back().Until("レベル26までが開放されました").Tap("閉じる").Until("4/19");

        Assert.That(Stock(game), Is.EqualTo((2, 0)));
        Assert.That(ItemResources.instance!.GetItemNum(ItemResources.Type.Material, 6), Is.EqualTo(2));

        game.ServerOn().Restart(SceneName.Unit);
        Enter(game).Expect("4/19").Tap("node_1_3").Until("うけとりずみ");
        Assert.That(CanClaim(game), Is.False);
        Assert.That(game.Find<UnitMainMenuMissionTree>().unit!.GetUnitLevelMax(), Is.EqualTo(26));
    }

    [TestCase(3, 5, 3, true)]
    [TestCase(3, 4, 3, false)]
    [TestCase(3, 5, 2, false)]
    [TestCase(2, 5, 3, false)]
    public void HandOverNeedsAllItemsAndTheNodeBefore(int claimed, int firstItems, int secondItems, bool isPossible)
    {
        using var game = OpenTree(claimed, firstItems, secondItems);
        game.Tap("node_1_3").Until("わたす");
        Assert.That(CanClaim(game), Is.EqualTo(isPossible));
    }

    [Test]
    public void ItemsThatWereHandedOverAreNotAskedForAgain()
    {
        using var game = OpenTree(HandOver - 1, firstItems: 5, secondItems: 3, unit => unit.Missions[HandOver] = MissionTreeFlag.Achieved);
        game.Tap("node_1_3").Tap("うけとる").Until(Success);
        Assert.That(Stock(game), Is.EqualTo((5, 3)));
    }

    [Test]
    public void RefusedHandOverIsNoSuccess()
    {
        using var game = OpenTree(HandOver - 1, firstItems: 5, secondItems: 3);
        game.Server.Accounts.Change(UserData.user_id, account => account.Items.Take(PresentType.ItemMaterial, 9, 1));

        game.Tap("node_1_3").Tap("わたす").Tap("hand_over").Until("うけとれませんでした").Tap("閉じる").Wait(0.5f).Settle().Expect("3/19");
        Assert.That(Stock(game), Is.EqualTo((5, 2)));
    }

    [Test]
    public void PrizeArrivesOnceAsShownAndTheDescriptionsLeadBack()
    {
        using var game = OpenTree(claimed: 0);

        game.Tap("node_1_0").Tap("condition_0").Until("ユニットのレベルを3にする").Tap("閉じる");
        game.Tap("prize_0").Until("閉じる").Expect("800").Tap("閉じる").Until("claim").Wait(0.5f).ServerSlow();
        game.TapTwice("claim");
        game.Until("プレゼントボックス").Tap("prize_0").Wait(0.6f).Back().Until(Success).Wait(0.5f).Back().Until("1/19");

        var sent = game.Account.Presents.List.Where(present => present.Place == Place.MissionTree).Select(present => present.Reward);
        Assert.That(sent, Is.EqualTo([new Reward(PresentType.CurrencyGame, 0, 800)]));
    }

    [Test]
    public void ScoreBonusCountsOnceAlsoAfterALostConnection()
    {
        using var game = OpenTree(claimed: ScoreUp - 1, prepare: unit => unit.FullScore = 300_000);
        game.Tap("node_1_6").ServerOff().Tap("うけとる").Until("もう一度").ServerOn().Tap("もう一度");
        game.Until("獲得スコアが15増加しました");
        Assert.That((game.Find<UnitMainMenuMissionTree>().unit!.GetMissionBonus(), game.Owned(Kind).MissionBonus), Is.EqualTo((15, 15)));
    }

    [Test]
    public void WonTalePlaysAndFinishesItsMission()
    {
        using var game = OpenTree(claimed: 1);

        game.Tap("node_1_1").Tap("うけとる").Until("記録室").Until(() => StoryManager.isPlaying).Read();
        game.Tap("閉じる").Until("2/19");

        var counts = game.Tables.Missions.Values.Where(mission => mission.MissionType == (int)MissionGoal.ReadTale)
            .Select(mission => (mission.Id, game.Account.Counters.Ever.Count(MissionGoal.ReadTale, mission.MissionTableId)));
        Assert.That(counts, Is.EquivalentTo([(1721, 1L), (1581, 0L)]));
    }

    [TestCase(0, "node_1_0", "node_1_0")]
    [TestCase(3, "node_1_3", null)]
    [TestCase(12, null, "node_2_6")]
    public void MapShowsWhatThereIsToDo(int claimed, string? next, string? prize)
    {
        using var game = OpenTree(claimed).Reach(60).Tap("もどる").Until("鍵を かける").Settle().Tap("鍛錬の道").Until($"{claimed}/19").Settle();
        var map = game.Find<UnitMissionTreeMap>();

        Assert.That(map.listItem.SingleOrDefault(item => item.anim == UnitMissionTreeItem.AnimType.NextMission)?.Name, Is.EqualTo(next));
        Assert.That(map.nearPrice?.Name, Is.EqualTo(prize));
        Assert.That(game.Sees(prize ?? next!));
        Assert.That(map.All<Sprite>().Count(sprite => sprite.IsLive && sprite.Name == "road"), Is.EqualTo(map.listItem.Count - 1));
    }

    [Test]
    public void RollLeadsInAndBackAndOnlyTheFirstVisitIsExplained()
    {
        const int Bit = 1 << (int)Tutorial.MenuID.MissionTree;
        using var game = new TestGame(SceneName.Unit, account => account.Tutorials.Menu &= ~Bit);

        game.Tap("鍛錬の道").Until(() => StoryManager.isPlaying).Read().Settle().Expect("0/16");
        Assert.That(game.Account.Tutorials.Menu & Bit, Is.EqualTo(Bit));

        game.Back().Until("いまの お供").Settle().Tap("鍛錬の道").Until("0/16").Wait(2);
        Assert.That(StoryManager.isPlaying, Is.False);
    }

    /// <summary>Opens the tree of a trained unit whose first missions are claimed. Its unique id doesn't fit into 32 bits.</summary>
    private static TestGame OpenTree(int claimed, int firstItems = 0, int secondItems = 0, Action<OwnedUnit>? prepare = null)
    {
        var game = new TestGame(SceneName.Unit, account =>
        {
            UnitScene.Give(account, [Kind]);
            var unit = account.Units.List[^1];
            (unit.Id, unit.Exp, unit.BurstBubbles) = ((1L << 32) + 1, 1_000_000, 500);
            unit.Missions = Enumerable.Range(1, claimed).ToDictionary(mission => mission, _ => MissionTreeFlag.Claimed);
            account.Items.Add(PresentType.ItemMaterial, 6, firstItems, now: 1);
            account.Items.Add(PresentType.ItemMaterial, 9, secondItems, now: 1);
            prepare?.Invoke(unit);
        });

        return Enter(game);
    }

    private static TestGame Enter(TestGame game) => game.Tap("いちらん").TapUnit(Kind).Until("鍵を かける").Tap("鍛錬の道").Until("/19").Settle();

    private static bool CanClaim(TestGame game) => game.Find<PopupUnitMissionDetail>().Find<GameButton>("claim")!.IsEnabled;

    private static (int, int) Stock(TestGame game)
        => (game.Account.Items.Count(PresentType.ItemMaterial, 6), game.Account.Items.Count(PresentType.ItemMaterial, 9));
}
