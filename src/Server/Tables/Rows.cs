using System.Text.Json.Serialization;
using Vivevu.Rules;

namespace Vivevu.Server.Tables;

// Rows of the tables that only the server reads; their columns are these names in snake case.

public sealed record CoinPack(string Name, int Price, int Param);

/// <summary>A gacha: its prices, and the odds of each draw and of the tenth of ten.</summary>
public sealed record GachaRow(
    int GachaId, int CategoryId, int NeedPrime, int NeedValue, [property: JsonPropertyName("need_value_10")] int NeedValue10,
    string BundlePage, string BundleBanner, long TimeStart, long TimeEnd, OddsRow One, OddsRow Sure, DropRow[] Extra);

/// <summary>Percent for each unit of a rarity, and for single units.</summary>
public sealed record OddsRow(Dictionary<int, double> Rates, Dictionary<int, double> Pick);

public sealed record NoticeRow(int InfoId, int InfoCategoryId, string InfoImageUrl, string InfoTitle, int Days, string Page);

public sealed record MissionRow(int Tab, int Id, int MissionType, int MissionTableId, int MissionValue, PresentType ItemType, int ItemId, int ItemNum, bool Paid)
{
    public Reward Reward => new(ItemType, ItemId, ItemNum);
}

public sealed record LoginBonusRow(string Kind, string Title, string Info, int Every, bool Paid, LoginGift[] List);

public sealed record LoginGift(PresentType PresentType, int TableId, int Num)
{
    public Reward Reward => new(PresentType, TableId, Num);
}

public sealed record DropTable(int Mode, int IventId, int StageId, int MinCoin, int MaxCoin, int Second, DropRow[] List, DropRow[]? Sure);

/// <summary>A drop competes with the others by weight, or comes by its own chance in percent.</summary>
public sealed record DropRow(PresentType ItemType, int ItemId, int ItemNum, int Weight, int Chance)
{
    public Reward Reward => new(ItemType, ItemId, ItemNum);

    public static Reward Draw(DropRow[] rows, Random random)
    {
        var left = random.Next(rows.Sum(row => row.Weight));
        return rows.First(row => (left -= row.Weight) < 0).Reward;
    }
}

public sealed record NeighbourRow(
    long FriendId, string FriendName, int FriendRank, int FriendStageId, string FriendMessage, int FriendStatus,
    int UnitId, int UnitLevel, int HomeBg, int Hours);
