using System.Text.Json.Serialization;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Player;

namespace Vivevu.Server.Tables;

// Rows of the tables that only the server reads; their columns are these names in snake case.

public sealed record CoinPack(string Name, int Price, int Param);

/// <summary>A gacha: its prices, and the odds of each draw and of the tenth of ten.</summary>
public sealed record GachaRow(
    int GachaId, int CategoryId, int NeedPrime, int NeedValue, [property: JsonPropertyName("need_value_10")] int NeedValue10,
    string BundlePage, string BundleBanner, long TimeStart, long TimeEnd, bool Guided, OddsRow One, OddsRow Sure, DropRow[] Extra)
{
    public bool IsOpen(long now) => GachaRules.IsOpen(TimeStart, TimeEnd, now);

    /// <summary>The gacha of the tutorial's draw leaves the lists when the tutorial is over.</summary>
    public bool IsListedFor(Account account) => !Guided || account.Tutorials.Step < Tutorials.LastStep;
}

/// <summary>Percent for each unit of a rarity, and for single units.</summary>
public sealed record OddsRow(Dictionary<int, double> Rates, Dictionary<int, double> Pick);

/// <summary>An event. It runs for so many days and then starts over, with all progress reset.</summary>
public sealed record EventRow(
    int Id, int Type, string Title, int Days, string Banner, string MainPic,
    [property: JsonPropertyName("special_chara_id1")] int Unit1, [property: JsonPropertyName("special_chara_id2")] int Unit2,
    [property: JsonPropertyName("special_chara_id3")] int Unit3, [property: JsonPropertyName("special_chara_id4")] int Unit4,
    [property: JsonPropertyName("special_chara_id5")] int Unit5,
    [property: JsonPropertyName("special_freq1")] int Rate1, [property: JsonPropertyName("special_freq2")] int Rate2,
    [property: JsonPropertyName("special_freq3")] int Rate3, [property: JsonPropertyName("special_freq4")] int Rate4,
    [property: JsonPropertyName("special_freq5")] int Rate5,
    [property: JsonPropertyName("ivent_item_id1")] int Item1, [property: JsonPropertyName("ivent_item_id2")] int Item2,
    [property: JsonPropertyName("ivent_item_id3")] int Item3, [property: JsonPropertyName("ivent_item_id4")] int Item4,
    [property: JsonPropertyName("ivent_item_id5")] int Item5)
{
    public int[] Units => [Unit1, Unit2, Unit3, Unit4, Unit5];

    public int[] Rates => [Rate1, Rate2, Rate3, Rate4, Rate5];

    public int[] Items => [Item1, Item2, Item3, Item4, Item5];
}

/// <summary>An offer of the drop exchange, and its price in each of the event's items.</summary>
public sealed record ExchangeRow(
    int IventId, int Id, PresentType ItemType, int ItemId, int ExchangeRest,
    [property: JsonPropertyName("item_amount1")] int Amount1, [property: JsonPropertyName("item_amount2")] int Amount2,
    [property: JsonPropertyName("item_amount3")] int Amount3, [property: JsonPropertyName("item_amount4")] int Amount4,
    [property: JsonPropertyName("item_amount5")] int Amount5)
{
    public int[] Amounts => [Amount1, Amount2, Amount3, Amount4, Amount5];
}

public sealed record NoticeRow(int InfoId, int InfoCategoryId, string InfoImageUrl, string InfoTitle, int Days, string Page);

public sealed record MissionRow(
    int Tab, int Id, int MissionType, int MissionTableId, int MissionValue, PresentType ItemType, int ItemId, int ItemNum, bool Paid)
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

/// <summary>What the shop can mix, from up to four materials. The times are named by the peaches 2, 3 and 1.</summary>
public sealed record RecipeRow(
    int Id, PresentType ItemType, int ItemId, [property: JsonPropertyName("item_id1")] int Item1,
    [property: JsonPropertyName("item_num1")] int Num1,
    [property: JsonPropertyName("item_id2")] int Item2, [property: JsonPropertyName("item_num2")] int Num2,
    [property: JsonPropertyName("item_id3")] int Item3, [property: JsonPropertyName("item_num3")] int Num3,
    [property: JsonPropertyName("item_id4")] int Item4, [property: JsonPropertyName("item_num4")] int Num4,
    int Jyoken, int JyokenCo, [property: JsonPropertyName("chogo_time1")] int Time1, [property: JsonPropertyName("chogo_time2")] int Time2,
    [property: JsonPropertyName("chogo_time3")] int Time3)
{
    public IEnumerable<(int Id, int Count)> Materials
        => new[] { (Item1, Num1), (Item2, Num2), (Item3, Num3), (Item4, Num4) }.Where(material => material.Item1 != 0);

    public int SecondsWith(int peach) => peach switch
    {
        2 => Time1,
        3 => Time2,
        _ => Time3,
    };
}

/// <summary>Cards that belong together, and what they are worth; a limit of 0 is none.</summary>
public sealed record CardSetRow(
    int YakuId, string Name, [property: JsonPropertyName("card1")] int Card1, [property: JsonPropertyName("card2")] int Card2,
    [property: JsonPropertyName("card3")] int Card3,
    [property: JsonPropertyName("card4")] int Card4, [property: JsonPropertyName("card5")] int Card5,
    [property: JsonPropertyName("card6")] int Card6, PresentType ItemType, int ItemId, int ItemNum, int ChangeNum)
{
    public int[] Cards => [Card1, Card2, Card3, Card4, Card5, Card6];

    public Reward Reward => new(ItemType, ItemId, ItemNum);
}

public sealed record SimulatedPlayerRow(
    long FriendId, string FriendName, int FriendRank, int FriendStageId, string FriendMessage, int FriendStatus,
    int UnitId, int UnitLevel, int HomeBg, int Hours, PlantRow Plant);

public sealed record PlantRow(int Improvement, int MutationColor, int Size);
