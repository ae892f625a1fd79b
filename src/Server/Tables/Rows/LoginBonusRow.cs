/*
 * Holds a login bonus and its list of gifts, each of which converts to a Reward.
 */
using Vivevu.Rules;

namespace Vivevu.Server.Tables;

public sealed record LoginBonusRow(string Kind, string Title, string Info, int Every, bool Paid, LoginGift[] List);

public sealed record LoginGift(PresentType PresentType, int TableId, int Num)
{
    public Reward Reward => new(PresentType, TableId, Num);
}
