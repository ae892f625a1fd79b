/*
 * Turns the passive skills of a party's two sub units into percentages, and applies such a
 * percentage to an amount. Of looks up each unit in the account and its row in the unit table,
 * then adds its strength to the field that its skill's key selects. Callers pass a field of the
 * sum to Raise.
 */
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Puzzle;

/// <summary>What the two sub units add to the reward of a clear, in percent.</summary>
public readonly record struct Passives(int Coins, int RankExp, int UnitExp, int SecondDrop)
{
    public static Passives Of(Account account, Party party, GameTables tables)
    {
        var sum = new Passives();

        foreach (var id in (long[])[party.FirstSub, party.SecondSub])
        {
            if (account.Units.Find(id) is not { } unit)
                continue;

            var row = tables.Unit.dataMaster[unit.Kind];
            // Skill ids count from 1, so id 1 reads the first percentage.
            var strength = UnitRules.PassivePercents[row.id_passive_skill - 1];

            sum = row.key_passive_skill switch
            {
                "Passive_C" => sum with { Coins = sum.Coins + strength },
                "Passive_R" => sum with { RankExp = sum.RankExp + strength },
                "Passive_U" => sum with { UnitExp = sum.UnitExp + strength },
                "Passive_D" => sum with { SecondDrop = sum.SecondDrop + strength },
                _ => sum,
            };
        }

        return sum;
    }

    /// <summary>
    /// Integer division drops the fraction: 25 raised by 10 percent is 2750 / 100 = 27.
    /// </summary>
    public static int Raise(int value, int percent) => value * (100 + percent) / 100;
}
