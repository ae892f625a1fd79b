using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Garden;

/// <summary>Writes rewards as the garden reads them.</summary>
public static class GardenGift
{
    public static JsonObject Write(Reward reward, string name = "") => new()
    {
        [ItemKey.PresentType] = (int)reward.ItemType,
        [ItemKey.TableId] = reward.ItemId,
        [ItemKey.Num] = reward.ItemNum,
        [ItemKey.Name] = name,
    };
}
