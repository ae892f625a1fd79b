using Vivevu.Api;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;

namespace Vivevu.Gacha;

/// <summary>A unit or an item that a draw has brought, perhaps for the first time.</summary>
public sealed record GachaPrize(PresentType Type, int Id, bool IsNew)
{
    public const int TopRarity = 5;

    /// <summary>None for an item.</summary>
    public UnitTable.Master? Unit => Type == PresentType.Unit ? LoadedTables.Unit.dataMaster.GetValueOrDefault(Id) : null;

    /// <summary>0 for an item.</summary>
    public int Rarity => Unit?.rare ?? 0;

    /// <summary>What a reply brings, units first. What the tables don't know can't be shown; the player owns it all the same.</summary>
    public static List<GachaPrize> Read(Dictionary<string, object?> data) =>
    [
        .. data.RecordsOrNone(GachaKey.Units)
            .Select(row => new GachaPrize(PresentType.Unit, row.Int(UnitKey.UnitId), IsFirst(row)))
            .Where(prize => prize.Unit is not null),
        .. data.RecordsOrNone(GachaKey.Items)
            .Select(row => new GachaPrize((PresentType)row.Int(ItemKey.Type), row.Int(ItemKey.Id), IsFirst(row)))
            .Where(prize => prize.Type is >= PresentType.ItemPazzle and <= PresentType.Jewel),
    ];

    private static bool IsFirst(Dictionary<string, object?> row) => row.GetValueOrDefault(GachaKey.IsNew) is true or 1;
}
