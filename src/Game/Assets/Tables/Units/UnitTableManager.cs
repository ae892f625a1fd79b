/*
 * Gives access to the unit table's masters, characters, skins and experience rows, singly or as
 * whole read-only dictionaries.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class UnitTableManager : TableManager<UnitTableManager, UnitTable>
{
    protected override string assetName => "table_unit";

    public UnitTable.Master? GetUnit(int id) => Table.dataMaster.GetValueOrDefault(id);

    public UnitTable.Character? GetChara(int id) => Table.dataChara.GetValueOrDefault(id);

    public IReadOnlyDictionary<int, UnitTable.Master> GetMaster() => Table.dataMaster;

    public IReadOnlyDictionary<int, UnitTable.Character> GetCharacters() => Table.dataChara;

    /// <summary>Skins by character, then by number.</summary>
    public IReadOnlyDictionary<int, IReadOnlyDictionary<int, UnitTable.Skin>> GetSkin() => Table.dataSkin;

    /// <summary>
    /// The lookups by id give null for an unknown one, but this indexes directly, so the rarity
    /// must exist in the table.
    /// </summary>
    public UnitTable.Exp GetExpTable(int rare) => Table.dataExp[rare];
}
