namespace Vivevu.Player;

/// <summary>An index of all units, their skins and their growth materials.</summary>
public sealed class UnitManager
{
    public SortedDictionary<int, UnitData> unitDataList { get; } = [];

    public SortedDictionary<int, UnitItemData> unitItemDataList { get; } = [];

    public Dictionary<int, SortedDictionary<int, UnitSkinData>> unitSkin { get; } = [];

    public bool loadData()
    {
        loadUnitData();
        loadUnitItemData();
        return true;
    }

    public void loadUnitData()
    {
        unitDataList.Clear();

        foreach (var id in LoadedTables.Unit.dataMaster.Keys)
            unitDataList[id] = new UnitData(id);

        SetupUnitSkinData();
    }

    public void loadUnitItemData()
    {
        unitItemDataList.Clear();

        foreach (var id in LoadedTables.Item.dataUnit.Keys)
            unitItemDataList[id] = new UnitItemData(id);
    }

    public UnitData? getUnitData(int unitNumber) => unitDataList.GetValueOrDefault(unitNumber);

    public UnitItemData? getUnitItemData(int itemNumber) => unitItemDataList.GetValueOrDefault(itemNumber);

    public UnitSkinData? getUnitSkinData(int characterId, int skinNumber)
        => unitSkin.GetValueOrDefault(characterId)?.GetValueOrDefault(skinNumber);

    public List<int> GetUnitIds() => [.. unitDataList.Keys];

    private void SetupUnitSkinData()
    {
        unitSkin.Clear();

        foreach (var (character, skins) in LoadedTables.Unit.dataSkin)
            unitSkin[character] = new(skins.Keys.ToDictionary(skin => skin, skin => new UnitSkinData(character, skin)));
    }
}
