using Vivevu.Rules.Tables;

namespace Vivevu.Player;

/// <summary>A character's skins, by their number.</summary>
public sealed class UnitSkinData(int charaId, int skinId)
{
    public int charaId { get; } = charaId;

    public int skinId { get; } = skinId;

    public UnitTable.Skin skin => LoadedTables.Unit.dataSkin[charaId][skinId];

    public int rare => skin.rare;
}
