using Vivevu.Api;
using Vivevu.Rules.Wire;

namespace Vivevu.MixingShop;

public sealed partial class ItemPickupManager
{
    /// <summary>A peach on the tree.</summary>
    /// <param name="glowStep">How far it has grown, from 1.</param>
    /// <param name="completePeach">Its grade, less 1.</param>
    /// <param name="num">How many peaches it yields.</param>
    public sealed record PeachParam(long unique_id, int glowStep, int completePeach, int num)
    {
        public const int Ripe = 3;

        /// <summary>It is picked, and the server hasn't been told yet.</summary>
        public bool harvestFlags { get; set; }

        public static PeachParam Read(Dictionary<string, object?> row) => new(
            row.Long(MixingKey.Id),
            row.Int(MixingKey.Step),
            Math.Clamp(NumberOr(row, MixingKey.PeachType, 2), 1, ShopItem.PeachGrades) - 1,
            NumberOr(row, MixingKey.PeachCount, 1));

        private static int NumberOr(Dictionary<string, object?> row, string key, int usual)
            => int.TryParse($"{row.GetValueOrDefault(key)}", out var number) ? number : usual;
    }
}
