using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.StageSelect;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Player;

/// <summary>Writes what the game shows of its player, whole or in parts.</summary>
public sealed class PlayerReport(GameTables tables)
{
    /// <summary>Everything, stage progress included: only by this reply does a cleared stage reach the map.</summary>
    public JsonObject Full(Account account, ServerTime time)
    {
        var report = Join(Balances(account), Stamina(account, time), Rank(account));

        report[PlayerKey.UserId] = account.Id;
        report[PlayerKey.Name] = account.Profile.Name;
        report[PlayerKey.Message] = account.Profile.Message;
        report[PlayerKey.Background] = account.Profile.Background;
        report[PlayerKey.TotalLogins] = account.Logins.Total;
        report[PlayerKey.Partner] = account.Units.Party.Partner;
        report[PlayerKey.FirstSub] = account.Units.Party.FirstSub;
        report[PlayerKey.SecondSub] = account.Units.Party.SecondSub;
        report[PlayerKey.UnitsMax] = account.Units.Capacity;
        report[PlayerKey.MixingSlots] = account.Mixing.Count;
        report[PlayerKey.Tutorial] = Tutorials.StepOf(account);
        report[PlayerKey.MenuTutorials] = account.Tutorials.Menu;
        report[PlayerKey.GimmickTutorials1] = account.Tutorials.Gimmicks[0];
        report[PlayerKey.GimmickTutorials2] = account.Tutorials.Gimmicks[1];
        report[PlayerKey.GimmickTutorials3] = account.Tutorials.Gimmicks[2];
        report[PlayerKey.GimmickTutorials4] = account.Tutorials.Gimmicks[3];
        report[PlayerKey.ItemTutorials1] = account.Tutorials.Items[0];
        report[PlayerKey.ItemTutorials2] = account.Tutorials.Items[1];
        report[PlayerKey.ItemTutorials3] = account.Tutorials.Items[2];
        report[PlayerKey.ItemTutorials4] = account.Tutorials.Items[3];

        report[PlayerKey.StageProgress] = Progress(account.Stages);

        return report;
    }

    /// <summary>How much of everything a player can hold.</summary>
    public static JsonObject Caps(Account account) => new()
    {
        [PlayerKey.PrimeMax] = Purse.MostPrime,
        [PlayerKey.CoinsMax] = Purse.MostCoins,
        [PlayerKey.FriendsMax] = FriendRules.MostFriends,
        [PlayerKey.FriendRequestsMax] = FriendRules.MostRequests,
        [PlayerKey.UnitsMax] = account.Units.Capacity,
        [PlayerKey.PuzzleItemsMax] = Stock.MostOf(PresentType.ItemPazzle),
        [PlayerKey.UnitItemsMax] = Stock.MostOf(PresentType.ItemUnit),
        [PlayerKey.MaterialsMax] = Stock.MostOf(PresentType.ItemMaterial),
        [PlayerKey.PeachesMax] = Stock.MostOf(PresentType.ItemPeach),
        [PlayerKey.GardenItemsMax] = Stock.MostOf(PresentType.ItemGoldfishBuild),
        [PlayerKey.CardsMax] = Stock.MostOf(PresentType.ItemHanafuda),
        [PlayerKey.TicketsMax] = Stock.MostOf(PresentType.GachaTicket),
    };

    public static JsonObject Balances(Account account) => new()
    {
        [PlayerKey.FreePrime] = account.Purse.Free,
        [PlayerKey.BoughtPrime] = account.Purse.Bought,
        [PlayerKey.Coins] = account.Purse.Coins,
    };

    public JsonObject Stamina(Account account, ServerTime time)
    {
        var cap = tables.Ranks.StaminaAt(account.RankExp);

        return new JsonObject
        {
            [PlayerKey.Stamina] = account.Stamina.PointsAt(time.Seconds, cap),
            [PlayerKey.StaminaMax] = cap,
            [PlayerKey.StaminaTime] = account.Stamina.SecondsToFull(time.Seconds, cap),
        };
    }

    public JsonObject Rank(Account account) => new()
    {
        [PlayerKey.Rank] = tables.Ranks.RankAt(account.RankExp),
        [PlayerKey.RankExp] = account.RankExp,
        [PlayerKey.RankExpNext] = tables.Ranks.ExpToNext(account.RankExp),
    };

    public static JsonObject Join(params ReadOnlySpan<JsonObject> parts)
    {
        var whole = new JsonObject();

        foreach (var part in parts)
        {
            foreach (var (key, value) in part)
                whole[key] = value?.DeepClone();
        }

        return whole;
    }

    private static JsonArray Progress(StageBook stages) => new([.. stages.Cleared.OrderBy(entry => entry.Key).Select(entry => new JsonObject
    {
        [StageKey.StageId] = entry.Key,
        [StageKey.ClearLevel] = entry.Value.Stars,
        [StageKey.HighScore] = entry.Value.Score,
    })]);
}
