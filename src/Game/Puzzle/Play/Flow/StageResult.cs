using Vivevu.Api;
using Vivevu.Player;

namespace Vivevu.Puzzle.Play;

/// <summary>What a cleared play brought. Made before the report, it remembers from where the experience rises.</summary>
public sealed class StageResult(PlayedStage stage)
{
    public PlayedStage Stage { get; } = stage;

    public long userExp { get; } = UserData.rank_exp;

    public long unitExp { get; } = stage.unit.getUnitExp();

    public PazzleResult Reply { get; set; } = PazzleResult.None;

    /// <summary>The drops in the order in which they are shown: the last flower card closes the row.</summary>
    public IReadOnlyList<DropItem> ShownDrops
    {
        get
        {
            var drops = Reply.Drops.ToList();

            if (drops.FindLast(drop => drop.itemType == ItemResources.Type.Hanahuda) is { } card)
            {
                drops.Remove(card);
                drops.Add(card);
            }

            return drops;
        }
    }
}
