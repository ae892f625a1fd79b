using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Garden;

/// <summary>What the garden gives away, written as the game reads it.</summary>
public static class GardenGift
{
    /// <summary>Any care item but water.</summary>
    public static Reward Treat(Random random, int count)
        => new(PresentType.ItemGoldfishBuild, random.Next((int)CareItem.Sake, (int)CareItem.Feed + 1), count);

    public static JsonObject Write(Reward reward, string name = "") => new()
    {
        [ItemKey.PresentType] = (int)reward.ItemType,
        [ItemKey.TableId] = reward.ItemId,
        [ItemKey.Num] = reward.ItemNum,
        [ItemKey.Name] = name,
    };
}
