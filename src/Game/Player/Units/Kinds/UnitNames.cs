using Vivevu.Rules.Tables;

namespace Vivevu.Player;

/// <summary>A unit's name is a title and then its character's name; some screens show the two apart.</summary>
internal static class UnitNames
{
    extension(UnitTable.Master unit)
    {
        public string CharacterName => LoadedTables.Unit.dataChara[unit.id_chara].name;

        public string Title => unit.name.Replace($" {unit.CharacterName}", "");
    }
}
