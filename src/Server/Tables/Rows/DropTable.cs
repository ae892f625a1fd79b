using Vivevu.Rules;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Server.Tables;

public sealed record DropTable(
    EventType Mode, int IventId, int StageId, int MinCoin, int MaxCoin, int Second, DropRow[] List, DropRow[] Sure);

/// <summary>A drop competes with the others by weight, or comes by its own chance in percent.</summary>
public sealed record DropRow(PresentType ItemType, int ItemId, int ItemNum, int Weight = 0, int Chance = 0)
{
    public Reward Reward => new(ItemType, ItemId, ItemNum);

    public static Reward Draw(DropRow[] rows, Random random)
    {
        var left = random.Next(rows.Sum(row => row.Weight));
        return rows.First(row => (left -= row.Weight) < 0).Reward;
    }
}
