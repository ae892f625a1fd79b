using Vivevu.App;
using Vivevu.Events;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Events;

public class RankingTests
{
    [Test]
    public void RankingEventShowsGroupRankingRewardsAndMissions()
    {
        using var game = new TestGame();
        game.Tables.Events =
        [
            game.Event(EventType.ClearLoop) with
            {
                Id = 4,
                Type = EventType.Ranking,
                Title = "太鼓くらべ",
                Days = 7,
                Banner = "event_banner_0004",
                MainPic = "event_top_0004",
            },
        ];

        game.Open(SceneName.Home).Enter(EventType.Ranking).Tap("スキップ").Tap("つぎへ").Wait(1).Expect("自分の順位 -位");
        Assert.That(game.Sees("earlier"), Is.False);
        game.Tap("later").Tap("later").Wait(0.5f).Expect("earlier");
        Assert.That(game.Sees("later"), Is.False, "seven days, five in view");

        var rival = game.Tables.SimulatedPlayers.Keys.First();
        EventRankingManager.instance!.SetRankingList([Row(rival, "ひとり", 1, canBeAsked: true), Row(UserData.user_id, "ふたり", 2)]);
        game.Expect("自分の順位 2位").Tap("7日目").Until("ふたり").Expect("ひとり");

        game.ServerSlow().Tap("620,780").Tap("620,780").Until("申請しました。").Tap("閉じる");
        Assert.That(game.Account.Friends.Asked.Keys, Is.EqualTo(new[] { rival }));

        game.Tap("ほうび").Until("4位~10位").Tap("点の ほうび").Expect("合計1,000,000点").Tap("閉じる");
        game.Tap("ミッション").Until("累計スコアを50000以上獲得する").Tap("もどる").Until("自分の順位 2位");
    }

    private static Dictionary<string, object?> Row(long id, string name, int rank, bool canBeAsked = false) => new()
    {
        ["user_id"] = id,
        ["user_name"] = name,
        ["user_rank"] = rank,
        ["user_unit_id"] = 1,
        ["daily_rank"] = rank,
        ["event_highscore"] = 9000 / rank,
        ["friend_status"] = canBeAsked ? 1 : 0,
    };
}
