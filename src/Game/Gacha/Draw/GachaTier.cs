using Vivevu.App;

namespace Vivevu.Gacha;

/// <summary>The rarity that the movie promises. It may be less than the draw brings, which makes for a surprise, but never more.</summary>
public sealed record GachaTier(int Rarity)
{
    public static GachaTier Draw(int bestRarity, Random random)
    {
        (int Rarity, int Weight)[] chances = bestRarity switch
        {
            5 => [(1, 10), (4, 20), (5, 70)],
            4 => [(1, 30), (4, 70)],
            _ => [(1, 100)],
        };
        var lottery = new Rot<GachaTier>(isEqualSumValue: true, random);

        foreach (var (rarity, weight) in chances)
            lottery.Add(new GachaTier(rarity), weight);

        return lottery.ToRot()!;
    }
}
