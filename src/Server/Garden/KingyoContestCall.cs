/*
 * Takes a grown, living plant out of its frame in exchange for a prize set by its worth. Answer
 * finds the grade, builds the prizes, gives them to the account and then sows a seedling in the
 * frame. The reply carries the grade's name, its remark and the same prizes with their names.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Missions;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Garden;

/// <summary>Enters a grown plant in the contest and pays the prize. A seedling replaces it.</summary>
public sealed class KingyoContestCall(GameTables tables, Rewards rewards) : ICall
{
    /// <summary>
    /// Must stay sorted from the highest worth down, because GradeOf stops at the first row that
    /// the plant reaches; the 0 in the last row catches the low ones.
    /// </summary>
    private static readonly Grade[] grades =
    [
        new(9000, "sss", "これは 夢に 出ます。", 5000, 3),
        new(7500, "ss", "会場が しずかに なりました。", 3500, 2),
        new(6000, "s", "もう一度 見せてください。", 2500, 2),
        new(4500, "a", "となりの 席まで 香りました。", 1800, 1),
        new(3200, "b", "葉の うらが とくに よい。", 1200, 1),
        new(2200, "c", "やる気は 伝わりました。", 800, 0),
        new(0, "d", "元気なら それで よし。", 500, 0),
    ];

    public string Name => CallNames.KingyoContest;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        if (account.Garden.Find(request.Long(GardenKey.Plant)) is not { IsGrown: true } plant || Gardener.StateOf(plant, request.Now) != Gardener.State.Alive)
            return Reply.Refuse(PlantCode.NotPossible);

        var grade = GradeOf(plant.Worth);
        // Coins come with each grade; feed is added only above 0, so "c" and "d" pay coins alone.
        Reward[] prizes = [new(PresentType.CurrencyGame, 0, grade.Coins), .. grade.Feed > 0 ? [new Reward(PresentType.ItemGoldfishBuild, 4, grade.Feed)] : Array.Empty<Reward>()];

        foreach (var prize in prizes)
            rewards.Give(account, prize, request.Time);

        plant.Sow(request.Now);
        account.Counters.Add(MissionGoal.EnterContest);

        return Reply.Done(new JsonObject
        {
            [GardenKey.Rank] = grade.Name,
            [GardenKey.Judge] = grade.Remark,
            [GardenKey.Items] = new JsonArray([.. prizes.Select(prize => GardenGift.Write(prize, tables.NameOf(prize.ItemType, prize.ItemId)))]),
        });
    }

    /// <summary>
    /// A worth of 6200 misses 7500 and reaches 6000, which makes "s": 2500 coins and 2 feed.
    /// </summary>
    public static Grade GradeOf(int worth) => grades.First(grade => worth >= grade.Worth);

    /// <summary>A contest grade: the least worth that reaches it, the judges' remark and the prize.</summary>
    public sealed record Grade(int Worth, string Name, string Remark, int Coins, int Feed);
}
