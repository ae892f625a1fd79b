using Vivevu.Rules.Tables;

namespace Vivevu.Player;

/// <summary>A growth material for units, by its item id.</summary>
public sealed class UnitItemData(int itemID)
{
    public int itemID { get; } = itemID;

    public ItemTable.UnitItem data => LoadedTables.Item.dataUnit[itemID];

    public string itemName => data.name;
    public long exp => data.exp;
    public long skillExp => data.exp_skill;
    public int use_pay => data.use_pay;
    public int rare => data.rare;
}
