/*
 * Holds a mission's columns and combines its three item columns into one Reward.
 */
using Vivevu.Rules;

namespace Vivevu.Server.Tables;

public sealed record MissionRow(
    int Tab, int Id, int MissionType, int MissionTableId, int MissionValue, PresentType ItemType, int ItemId, int ItemNum, bool Paid)
{
    public Reward Reward => new(ItemType, ItemId, ItemNum);
}
