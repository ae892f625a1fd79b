using Vivevu.Api;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Wire;

namespace Vivevu.MixingShop;

public sealed partial class RecipeListGenerater
{
    /// <summary>One recipe, as the server tells it.</summary>
    /// <param name="Needs">The places that have a material.</param>
    /// <param name="teams">What unlocks it; <paramref name="teams_param"/> is the rank or the stage.</param>
    public sealed record recipeDetail(
        int recipeId, ShopItem Product, IReadOnlyList<(ShopItem Item, int Amount)> Needs,
        bool openFlag, recipeDetail.OpenTeams teams, int teams_param)
    {
        private static readonly (string Id, string Amount)[] places =
        [
            (MixingKey.Material1, MixingKey.Amount1), (MixingKey.Material2, MixingKey.Amount2),
            (MixingKey.Material3, MixingKey.Amount3), (MixingKey.Material4, MixingKey.Amount4),
        ];

        public enum OpenTeams
        {
            None,
            Rank,
            Stage,
            Mission,
        }

        /// <summary>The player has enough of every material.</summary>
        public bool itemAvailable => Needs.All(need => need.Item.Owned >= need.Amount);

        public static recipeDetail Read(Dictionary<string, object?> row) => new(
            row.Int(MixingKey.Id),
            new ShopItem(PresentIconUtil.PresentToItemType((PresentType)row.Int(ItemKey.Type)), row.Int(ItemKey.Id)),
            [.. places.Where(place => row.Int(place.Id) >= 1)
                .Select(place => (ShopItem.Material(row.Int(place.Id)), row.Int(place.Amount)))],
            row.Int(MixingKey.IsOpen) == 1,
            (OpenTeams)row.Int(MixingKey.OpenedBy),
            row.Int(MixingKey.OpenedAt));

        public string GetLimitText() => teams switch
        {
            OpenTeams.Rank => $"ランク{teams_param}でレシピ解放",
            OpenTeams.Stage => $"ステージ{teams_param}クリアでレシピ解放",
            OpenTeams.Mission => "ミッション達成でレシピ解放",
            _ => "???でレシピ解放",
        };
    }
}
