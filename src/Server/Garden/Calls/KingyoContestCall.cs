/*
 * Judges a grown, living plant by its worth and turns the grade into prizes. Answer looks up the
 * grade, collects coins, treats and, for the upper grades, a random ornament, gives them to the
 * account and only then sows the frame again. The same prize list feeds both the account and the
 * reply, so the game shows what was given.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Garden;

/// <summary>Enters a grown plant in the contest and pays the prize. A seedling replaces it.</summary>
public sealed class KingyoContestCall(GameTables tables, Rewards rewards) : ICall
{
    // The first ones of the table; the others are prizes of missions and events.
    public const int CommonOrnaments = 8;

    /// <summary>
    /// Sorted from the highest worth down, because GradeOf takes the first row that fits. The last
    /// row starts at 0, so a worth of 0 or more finds a grade.
    /// </summary>
    private static readonly Grade[] grades =
    [
        new(14000, "sss", "これは 夢に 出ます。", 9000, 5, HasOrnament: true),
        new(10500, "ss", "会場が しずかに なりました。", 6000, 4, HasOrnament: true),
        new(7500, "s", "もう一度 見せてください。", 4000, 4, HasOrnament: true),
        new(5000, "a", "となりの 席まで 香りました。", 2400, 3, HasOrnament: true),
        new(3400, "b", "葉の うらが とくに よい。", 1400, 2),
        new(2400, "c", "やる気は 伝わりました。", 800, 2),
        new(0, "d", "元気なら それで よし。", 500, 1),
    ];

    public string Name => CallNames.KingyoContest;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        if (account.Garden.Find(request.Long(GardenKey.Plant)) is not { IsGrown: true } plant
            || Gardener.StateOf(plant, request.Now) != Gardener.State.Alive)
            return Reply.Refuse(PlantCode.NotPossible);

        var grade = GradeOf(plant.Worth);
        List<Reward> prizes = [new(PresentType.CurrencyGame, 0, grade.Coins), GardenGift.Treat(request.Random, grade.Treats)];

        // The draw gives an index from 0 to 7, so the table must hold at least eight decorations,
        // the common ones first.
        if (grade.HasOrnament)
            prizes.Add(new(PresentType.ItemGoldfishDeco, tables.Item.listDecorationItem[request.Random.Next(CommonOrnaments)].id, 1));

        foreach (var prize in prizes)
            rewards.Give(account, prize, request.Time, place: Place.Goldfish);

        plant.Sow(request.Now);
        account.Counters.Add(MissionGoal.EnterContest);

        var rows = prizes.Select(prize => GardenGift.Write(prize, tables.NameOf(prize.ItemType, prize.ItemId)));

        return Reply.Done(new JsonObject
        {
            [GardenKey.Rank] = grade.Name,
            [GardenKey.Judge] = grade.Remark,
            [GardenKey.Items] = new JsonArray([.. rows]),
        });
    }

    /// <summary>
    /// A worth of 5000 gets "a" and 4999 gets "b"; a negative worth would make First throw.
    /// </summary>
    public static Grade GradeOf(int worth) => grades.First(grade => worth >= grade.Worth);

    /// <summary>A contest grade: the least worth that reaches it, what the audience says and the prize.</summary>
    public sealed record Grade(int Worth, string Name, string Remark, int Coins, int Treats, bool HasOrnament = false);
}
