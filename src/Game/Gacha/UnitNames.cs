using Vivevu.Player;
using Vivevu.Rules.Tables;

namespace Vivevu.Gacha;

/// <summary>A unit's name is a title and then its character's name; the gacha's screens show the two apart.</summary>
internal static class UnitNames
{
    extension(UnitTable.Master unit)
    {
        public string CharacterName => LoadedTables.Unit.dataChara[unit.id_chara].name;

        public string Title => unit.name.Replace($" {unit.CharacterName}", "");
    }
}
