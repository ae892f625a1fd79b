using Vivevu.Rules;

namespace Vivevu.Server.Tables;

/// <summary>Cards that belong together, and what they are worth; a limit of 0 is none.</summary>
public sealed record CardSetRow(int YakuId, string Name, int[] Cards, PresentType ItemType, int ItemId, int ItemNum, int ChangeNum)
{
    public Reward Reward => new(ItemType, ItemId, ItemNum);
}
