using Vivevu.Api;
using Vivevu.Rules;
using Vivevu.Rules.Wire;

namespace Vivevu.StageSelect;

/// <summary>What a stage can drop.</summary>
public sealed class DropItemList(IEnumerable<Dictionary<string, object?>> list, int minCoin, int maxCoin)
{
    public IReadOnlyList<Data> datas { get; } = [.. list.Select(row => new Data(row))];

    public int minCoin { get; } = minCoin;

    public int maxCoin { get; } = maxCoin;

    public readonly record struct Data(Dictionary<string, object?> row)
    {
        public string? recipeId => row[ItemKey.Name] as string;

        public PresentType item_type => (PresentType)row.Int(ItemKey.Type);

        public int item_id => row.Int(ItemKey.Id);

        public int item_num => row.Int(ItemKey.Count);
    }
}
