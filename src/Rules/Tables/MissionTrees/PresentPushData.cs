using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Rules.Tables;

/// <summary>A prize that goes to the present box.</summary>
public readonly record struct PresentPushData(PresentType present_type, int table_id, int num)
{
    /// <summary>None for a prize that changes the unit itself.</summary>
    public static PresentPushData? Of(Teams prize) => prize.type_price switch
    {
        PriceType.Item => new(prize.ConvertItemTypeFromKey(), prize.id, prize.num),
        PriceType.CoinMonetize => new(PresentType.CurrencyPrime, 0, prize.num),
        PriceType.CoinFree => new(PresentType.CurrencyGame, 0, prize.num),
        PriceType.GachaTicket => new(PresentType.GachaTicket, prize.id, prize.num),
        _ => null,
    };

    public Dictionary<string, object?> ToDictionaryAPI()
        => new() { ["present_type"] = (int)present_type, ["table_id"] = table_id, ["num"] = num };
}
