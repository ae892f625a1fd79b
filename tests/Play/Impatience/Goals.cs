/*
 * Lists the goals that ImpatientPlayer pursues, each with the taps that lead there from the home
 * page. Before it sets out, the player runs the goal's Prepare on the server's account and then
 * reads Count; the goal is reached when Count gives another number, higher or lower. Without a
 * Count, taking the last step is enough. The functions below the table are these counts and
 * preparations. Prepare runs again at each new attempt, so it must work on whatever the attempt
 * before has left behind.
 */
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;
using Vivevu.Server.Api;
using Vivevu.Server.Player;
using Vivevu.Server.StageSelect;
using Vivevu.Server.Tables;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>Every way in which the player spends or wins something, and a way into each scene.</summary>
internal static class Goals
{
    /// <summary>The ways expect a player who has come this far.</summary>
    public const int FirstBehindGate = 9;

    private const int ChapterEnd = 15;
    /// <summary>
    /// The same event as event_banner_0008 in the ways, so the two must change together.
    /// </summary>
    private const int MapEvent = 8;
    /// <summary>
    /// The kind of unit that TrainToLimit adds for the limit break.
    /// </summary>
    private const int LimitedKind = 36;
    /// <summary>
    /// Stage 8 is the last one before FirstBehindGate, so a player who has come that far can play
    /// it without passing the gate again.
    /// </summary>
    private const string Stage = "ステージ > stage_8";
    /// <summary>
    /// Each drag goes from one point to another, as x,y pairs. The first two strokes join at
    /// 330,990 and the last two at 430,794.
    /// </summary>
    private const string Strokes = "!drag 176,914 330,990 > !drag 330,990 610,848 > !drag 560,684 430,794 > !drag 430,794 116,744";
    private const string Mixing = "調合屋 > 調合する";

    /// <summary>
    /// The table is built once, so an entry must not hold a time or an account of its own; both are
    /// handed in at each attempt. The names appear in test names and error messages and should stay
    /// distinct.
    /// </summary>
    public static IReadOnlyList<Goal> All { get; } =
    [
        new("present", SceneName.Home, "プレゼント > まとめて うけとる", Times(MissionGoal.ReceivePresent), SendPresents),
        new("missions", SceneName.Home, "ミッション > その他 > まとめて うけとる", Wealth, FinishMission),
        new("settings", SceneName.MenuList, "メニュー > 設定"),
        new("help", SceneName.MenuList, "メニュー > あそびかた"),
        new("reminders", SceneName.MenuList, "メニュー > 通知の設定"),
        new("name", SceneName.Profile, "プロフィール > change > =よい > OK > OK"),
        new("background", SceneName.Profile, "プロフィール > backGroundChange > こだま竹林 > 決定"),
        new("garden frame", SceneName.Shop, "商店 > お庭の 枠を ふやす > decide", account => account.Garden.Plants.Count),
        new("coins", SceneName.Shop, "商店 > 両に かえる > pack_1 > はい", Times(MissionGoal.Buy)),
        new("stamina", SceneName.Shop, "商店 > 体力を 満タンに > decide", Times(MissionGoal.Buy), Tire),
        new("one draw", SceneName.Gacha, "ガチャ > draw_one > draw > OK", Times(MissionGoal.DrawGacha), MakeRoom),
        new("ten draws", SceneName.Gacha, "ガチャ > draw_ten > draw > OK", Times(MissionGoal.DrawGacha), MakeRoom),

        new("level-up", SceneName.Unit, "仲間 > 強化 > unit_1 > おまかせ > 強化する > 強化する > go_on",
            Times(MissionGoal.TrainUnit), Untrain),
        new("limit break", SceneName.Unit, "仲間 > 鍛錬の道 > node_1_3 > わたす > hand_over", LevelCaps, TrainToLimit),
        new("unit exchange", SceneName.Unit, "仲間 > 交換 > unit_50 > 交換する > 交換する",
            Times(MissionGoal.ExchangeUnit), AddSpareUnit),
        new("party", SceneName.Unit, "仲間 > 編成 > change_1 > unit_2 > 控え1にする > 変更する",
            account => account.Units.Party.FirstSub, Disband),
        new("unit room", SceneName.Shop, "商店 > 仲間の 枠を ふやす > decide", account => account.Units.MoreCapacity),
        new("skin", SceneName.Unit, "仲間 > 着せかえ > この子に する > part_Main"),
        new("skin preset", SceneName.Unit, "仲間 > 着せかえ > この子に する > 2 > 保存する > はい"),
        new("large picture", SceneName.Unit, "仲間 > くわしく > 大きく"),

        new("gate", SceneName.Quest, "ステージ > gate > 通る", OpenGates, (account, _) => account.Stages.OpenBarriers.Clear()),
        new("stamina for a stage", SceneName.Quest, $"{Stage} > あそぶ > 回復する", account => account.Purse.Free, Tire),
        new("clear", SceneName.Puzzle, $"{Stage} > あそぶ > {Goal.Win} > つぎへ", Times(MissionGoal.ClearStage)),
        new("continue", SceneName.Puzzle, $"{Stage} > あそぶ > !lose > つづける", account => account.Purse.Free),
        new("retry", SceneName.Puzzle, $"{Stage} > あそぶ > pause > もういちど > あそぶ", Times(MissionGoal.TryStage)),
        new("item", SceneName.Puzzle, $"{Stage} > item_11 > あそぶ > !turn > item1 > {Goal.Win}", Times(MissionGoal.UseItem)),
        new("rented item", SceneName.Puzzle, $"{Stage} > itemBuy > あそぶ > !turn > item1 > {Goal.Win}",
            Times(MissionGoal.UseItem), DropPuzzleItems),
        new("skill", SceneName.Puzzle, $"{Stage} > あそぶ > !gauge > skill > つかう！ > {Goal.Win}", Times(MissionGoal.UseSkill)),

        new("event map", SceneName.Quest, $"event_banner_0008 > stage_1 > あそぶ > {Goal.Win} > つぎへ",
            Times(MissionGoal.ClearEventStage)),
        new("event lap", SceneName.Quest, $"event_banner_0008 > stage_8 > あそぶ > {Goal.Win} > つぎへ", Laps, NearLapEnd),
        new("event drops", SceneName.Event, $"event_banner_0002 > ふつう > あそぶ > {Goal.Win} > つぎへ",
            Times(MissionGoal.ClearEventStage)),
        new("event exchange", SceneName.Event, "event_banner_0002 > 交換所 > offer_6 > plus > 交換する", Wealth),
        new("event points", SceneName.Event, $"event_banner_0003 > 走る！ > あそぶ > {Goal.Win} > つぎへ > ためる", EventPoints),

        new("mix", SceneName.MixingShop, $"{Mixing} > えらぶ > recipe2 > 調合する", Mixes, EmptyPots),
        new("quick mix", SceneName.MixingShop, $"{Mixing} > いそぐ > decide", account => account.Purse.Free, Mix(minutesLeft: 60)),
        new("mixed item", SceneName.MixingShop, $"{Mixing} > うけとる", Mixes, Mix(minutesLeft: 0)),
        new("third pot", SceneName.MixingShop, $"{Mixing} > ふやす > decide", account => account.Mixing.BoughtPots, EmptyPots),
        new("peaches", SceneName.MixingShop, $"調合屋 > 仙桃の木 > {Strokes} > もどる", Times(MissionGoal.HarvestPeach), Ripen),

        new("care", SceneName.Garden, "お庭 > 甘酒", Times(MissionGoal.CareForPlant), Plant(size: 0)),
        new("short rest", SceneName.Garden, "お庭 > 水 > 閉じる > いそぐ > OK", account => account.Purse.Free, Plant(size: 0)),
        new("contest", SceneName.Garden, "お庭 > コンテスト > 出場する > けっかを 見る",
            Times(MissionGoal.EnterContest), Plant(GardenRules.GrownSize)),
        new("withered plant", SceneName.Garden, "お庭 > たすける > 交換する", Wealth, Wither),
        new("decoration", SceneName.Garden, "お庭 > かざり > slot2 > 太鼓橋", Times(MissionGoal.PlaceOrnament), Plant(size: 0)),
        new("visit", SceneName.Garden, "フレンド > 訪問 > はい", Times(MissionGoal.VisitGarden), Befriend),
        new("friend request", SceneName.Friend, $"フレンド > さがす > inputID > ={RichAccount.Friend} > 検索 > 申請",
            Requests, Estrange),
        new("unfriend", SceneName.Friend, "フレンド > えんがわ部長 > 解除 > はい", account => account.Friends.Friends.Count, Befriend),

        new("chapter's end", SceneName.Story, $"!stage {ChapterEnd} > {Goal.Win} > つぎへ > スキップ > とばす", Prepare: ForgetChapterEnd),
        new("story", SceneName.Library, "記録室 > メインストーリー > chapter_1 > story_1 > はい > スキップ"),
        new("album", SceneName.Library, "記録室 > アルバム"),
        new("cards", SceneName.Library, "記録室 > 花札あつめ > exchange_101 > はい", Times(MissionGoal.ExchangeCards)),
        new("quiz", SceneName.Quiz, "クイズ > かんたん > はじめる > answer_2"),
    ];

    /// <summary>
    /// Makes a Count for one kind of deed, for goals where a balance would say too little about
    /// whether the deed was done.
    /// </summary>
    private static Func<Account, long> Times(MissionGoal goal) => account => account.Counters.Ever.Count(goal);

    /// <summary>
    /// Adds coins, free currency and the sizes of all item stacks, but not bought currency. 500
    /// coins, 20 free and 7 items make 527; giving 3 items for 1 makes 525. It suits only goals
    /// where gain and loss differ, as equal ones cancel out.
    /// </summary>
    private static long Wealth(Account account)
        => account.Purse.Coins + account.Purse.Free + account.Items.Kinds.Values.Sum(stacks => stacks.Values.Sum(stack => stack.Count));

    /// <summary>
    /// The gate's preparation clears this list first, so passing one gate raises the count from 0
    /// to 1.
    /// </summary>
    private static long OpenGates(Account account) => account.Stages.OpenBarriers.Count;

    /// <summary>
    /// A pot with recipe 0 is empty. Starting a mix raises the number and taking the item out
    /// lowers it, so one count serves both goals.
    /// </summary>
    private static long Mixes(Account account) => account.Mixing.Pots.Count(pot => pot.Recipe != 0);

    /// <summary>
    /// A limit break raises one unit's cap and with it the sum. The unit that TrainToLimit adds is
    /// already in the sum when it is first read.
    /// </summary>
    private static long LevelCaps(Account account) => account.Units.List.Sum(unit => unit.LevelMax);

    /// <summary>
    /// Leaves out NewPoints, so winning the run isn't enough: the number changes only when the
    /// points are banked, which is the last step of the way.
    /// </summary>
    private static long EventPoints(Account account) => account.Events.Records.Values.Sum(record => record.Points);

    /// <summary>
    /// Looks the record up directly, so NearLapEnd has to have asked for it before.
    /// </summary>
    private static long Laps(Account account) => account.Events.Records[MapEvent].Count;

    /// <summary>
    /// Counts a request whether it still waits or has already made a friend, so an answer that
    /// comes quickly doesn't hide it.
    /// </summary>
    private static long Requests(Account account) => account.Friends.Asked.Count + account.Friends.Friends.Count;

    // Only two of them can be taken at once.
    private static void SendPresents(Account account, long now)
    {
        account.Presents.Send(Place.Official, new Reward(PresentType.CurrencyGame, 0, 100), now);
        account.Presents.Send(Place.Official, new Reward(PresentType.CurrencyGame, 0, 200), now);
    }

    private static void FinishMission(Account account, long now)
    {
        // The mission counts as fulfilled, and with the claims cleared its reward can be taken
        // again at each attempt.
        account.Counters.Reach(MissionGoal.ReachStage, 5);
        account.Counters.Ever.Claimed.Clear();
    }

    /// <summary>
    /// Removes the whole kind, so the player has no puzzle item of their own and has to rent one.
    /// </summary>
    private static void DropPuzzleItems(Account account, long now) => account.Items.Kinds.Remove(PresentType.ItemPazzle);

    // Only the first clear goes on with the story, and the game never takes a clear back by itself.
    private static void ForgetChapterEnd(Account account, long now)
    {
        account.Stages.Cleared.Remove(ChapterEnd);
        // The other preparations change only the server's account; this line changes the game's
        // own memory too.
        UserData.stage_progress.Remove(ChapterEnd);
    }

    /// <summary>
    /// Makes copies of the peaches that are two days older, so that they are ripe by their age.
    /// </summary>
    private static void Ripen(Account account, long now)
        => account.Peaches.Peaches = [.. account.Peaches.Peaches.Select(peach => peach with { CreatedAt = now - ServerTime.Days(2) })];

    /// <summary>
    /// CountedAt must be now: with an earlier time, the points regained since then would be added
    /// to the 0.
    /// </summary>
    private static void Tire(Account account, long now) => account.Stamina = new Stamina { Points = 0, CountedAt = now };

    /// <summary>
    /// Whole-number division rounds down to steps of five: 23 units give 20, and 4 give 0. That is
    /// up to 4 fewer than the units owned, so the room for new ones has to come from the capacity
    /// that the player has without the extra places.
    /// </summary>
    private static void MakeRoom(Account account, long now) => account.Units.MoreCapacity = account.Units.List.Count / 5 * 5;

    /// <summary>
    /// Units without experience are sure to have levels left to gain.
    /// </summary>
    private static void Untrain(Account account, long now) => account.Units.List.ForEach(unit => unit.Exp = 0);

    private static void TrainToLimit(Account account, long now)
    {
        // Adds a fresh unit at each attempt, since the one from an earlier attempt may have had
        // its cap raised already.
        var unit = account.Units.Add(LimitedKind, levelMax: 20, skillLevelMax: 1, now);
        (unit.Exp, unit.BurstBubbles) = (1_000_000, 500);
        // Marks missions 1 to 3 as claimed, so that they don't stand in the way of the node.
        unit.Missions = Enumerable.Range(1, 3).ToDictionary(mission => mission, _ => MissionTreeFlag.Claimed);
        // The way doesn't pick a unit, so the new one is made the partner. The zeros leave both
        // sub places empty.
        account.Units.Party = new Party(unit.Id, 0, 0);
    }

    /// <summary>
    /// The 50 must match unit_50 in the way.
    /// </summary>
    private static void AddSpareUnit(Account account, long now) => account.Units.Add(50, levelMax: 20, skillLevelMax: 1, now);

    /// <summary>
    /// Needs at least one unit. With the first sub place at 0, putting any unit there changes the
    /// count.
    /// </summary>
    private static void Disband(Account account, long now) => account.Units.Party = new Party(account.Units.List[0].Id, 0, 0);

    /// <summary>
    /// Replaces the whole record, so bought pots go along with what is in them and the third pot
    /// can be bought again.
    /// </summary>
    private static void EmptyPots(Account account, long now) => account.Mixing = new();

    /// <summary>
    /// Fills pot 1 with a mix begun ten minutes ago. With 60 minutes left it ends at now + 3600, so
    /// there is time to buy off; with 0 it ends now and can be taken out.
    /// </summary>
    private static Action<Account, long> Mix(int minutesLeft)
        => (account, now) => account.Mixing[1] = new(Recipe: 2, now - 600, now + (minutesLeft * 60), Peach: 1);

    private static Action<Account, long> Plant(int size) => (account, now) =>
    {
        foreach (var plant in account.Garden.Plants)
        {
            // Size and ornaments are set after sowing, so they hold whatever Sow itself does to
            // the plant. The new array leaves every ornament slot empty.
            plant.Sow(now);
            (plant.Size, plant.OrnamentIds) = (size, new int[GardenRules.OrnamentSlots]);
        }
    };

    private static void Wither(Account account, long now)
    {
        // Reuses Plant with a clock set five days back, so the plants have gone without care since
        // then.
        Plant(size: 100)(account, now - ServerTime.Days(5));
        account.Friends.Forget(RichAccount.Friend);
    }

    // The record of a later run counts for all before it, however far the clock jumps.
    private static void NearLapEnd(Account account, long now)
    {
        var record = account.Events.For(MapEvent, run: 1000);
        // Otherwise the event's prologue could come between the banner and the stage.
        record.IsPrologueSeen = true;
        // Leaves out only the last stage: on a map of eight, 1 to 7 are cleared, and clearing
        // stage_8 completes the lap.
        record.Stages = Enumerable.Range(1, EventRules.MapStages - 1).ToDictionary(stage => stage, _ => new StageResult(1, 1));
    }

    private static void Befriend(Account account, long now)
    {
        // Serves two goals: the unfriend goal needs the friend, and the visit goal also needs the
        // garden to be unvisited, which the next line sees to.
        account.Friends.Befriend(RichAccount.Friend, now);
        account.Garden.Visited.Clear();
    }

    /// <summary>
    /// An earlier attempt may already have made this friend, and then there would be nobody left to
    /// ask.
    /// </summary>
    private static void Estrange(Account account, long now) => account.Friends.Forget(RichAccount.Friend);
}
