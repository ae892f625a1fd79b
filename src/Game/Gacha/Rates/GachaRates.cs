using System.Globalization;
using Vivevu.Api;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;

namespace Vivevu.Gacha;

/// <summary>The chance of one unit, as the server words it.</summary>
public sealed record UnitRate(UnitTable.Master Unit, string Rate, bool IsPickup)
{
    public double Percent => double.Parse(Rate.Replace("%", ""), CultureInfo.InvariantCulture);
}

/// <summary>The chance of all units of one rarity together.</summary>
public sealed record RarityRate(int Rarity, string Rate);

/// <summary>The chance of one of the items that come with ten draws.</summary>
public sealed record GiftRate(PresentType Type, int Id, string Rate);

/// <summary>
/// A gacha's rates in the order in which they are shown: of every draw, and of the tenth of ten, which is the certain one.
/// </summary>
public sealed record GachaRates(
    UnitRate[] Pickup, UnitRate[] Normal, UnitRate[] Certainty, RarityRate[] RareNormal, RarityRate[] RareCertainty, GiftRate[] Gifts)
{
    public static GachaRates None { get; } = new([], [], [], [], [], []);

    public static GachaRates Read(Dictionary<string, object?> data)
    {
        return new(
            Units(GachaKey.Pickup), Units(GachaKey.Normal), Units(GachaKey.Certainty),
            Rarities(GachaKey.Rarities), Rarities(GachaKey.CertainRarities), [.. data.RecordsOrNone(GachaKey.Gifts).Select(Gift)]);

        static UnitRate Unit(Dictionary<string, object?> row)
            => new(new UnitData(row.Int(UnitKey.UnitId)).data, row.Text(GachaKey.Rate), row.Bool(GachaKey.IsPickup));

        static GiftRate Gift(Dictionary<string, object?> row)
            => new((PresentType)row.Int(ItemKey.Type), row.Int(ItemKey.Id), row.Text(GachaKey.Rate));

        UnitRate[] Units(string list) =>
        [
            .. data.RecordsOrNone(list)
                .Select(Unit)
                .OrderByDescending(rate => rate.Unit.rare)
                .ThenByDescending(rate => rate.IsPickup)
                .ThenBy(rate => rate.Percent)
                .ThenBy(rate => rate.Unit.id_chara)
                .ThenByDescending(rate => rate.Unit.id_unit),
        ];

        RarityRate[] Rarities(string list) =>
        [
            .. data.RecordsOrNone(list)
                .Select(row => new RarityRate(row.Int(GachaKey.Rarity), row.Text(GachaKey.Rate)))
                .OrderByDescending(rate => rate.Rarity),
        ];
    }
}
