using Vivevu.Rules;

namespace Vivevu.Server.Tables;

// Rows as they stand in the tables; their names there are these in snake case.

public sealed record UnitRow(int IdUnit, int IdChara, int IdSkin, string Name, int Rare, int ScoreFirst, int ScoreAdd, string KeyPassiveSkill, int IdPassiveSkill);

public sealed record ExpRow(int Rare, int[] LvExpTotal, int[] SlvExpTotal, int[] LvPay, int[] SlvPay);

public sealed record RankRow(int[] RankExp, int[] MaxStamina);

public sealed record StageRow(int IdData, int IdChapter, int IdStage);

public sealed record BarrierRow(int IdData, int IdChapter, int EndIdStage, int SoulNum);

public sealed record CoinPack(string Name, int Price, int Param);

public sealed record GachaRow(int GachaId, int CategoryId, string BundleBanner);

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
}

public sealed record NeighbourRow(
    long FriendId, string FriendName, int FriendRank, int FriendStageId, string FriendMessage, int FriendStatus,
    int UnitId, int UnitLevel, int HomeBg, int Hours);

public sealed record ItemRow(int IdItem, int Id, string Name)
{
    public int Key => IdItem + Id;
}

public sealed record CardRow(int IdHanahuda, string NameHanahuda);

public sealed record TreeNode(int Index);

public sealed record TreeLine(TreeNode[] Nodes);

public sealed record TreeMap(TreeLine[] List);
