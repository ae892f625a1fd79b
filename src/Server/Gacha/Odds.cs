using Vivevu.Server.Tables;

namespace Vivevu.Server.Gacha;

/// <summary>The chances of one draw. What the player reads and what is drawn come from here.</summary>
public sealed class Odds
{
    private readonly (int Unit, double Percent)[] chances;
    private readonly double sum;

    public Odds(OddsRow row, GameTables tables)
    {
        double RateOf(int rarity) => row.Rates.GetValueOrDefault(rarity);

        chances =
        [
            .. tables.Unit.dataMaster.Values
                .Select(unit => (Unit: unit.id_unit, Percent: row.Pick.GetValueOrDefault(unit.id_unit, RateOf(unit.rare))))
                .Where(chance => chance.Percent > 0)
                .OrderBy(chance => chance.Unit),
        ];

        sum = chances.Sum(chance => chance.Percent);
    }

    /// <summary>Units with their chances in percent; together they make 100.</summary>
    public IEnumerable<(int Unit, double Percent)> Chances => chances.Select(chance => (chance.Unit, chance.Percent * 100 / sum));

    public int Draw(Random random)
    {
        var left = random.NextDouble() * sum;

        foreach (var (unit, percent) in chances)
        {
            if ((left -= percent) < 0)
                return unit;
        }

        return chances[^1].Unit;
    }
}
