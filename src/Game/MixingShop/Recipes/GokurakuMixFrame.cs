/*
 * Builds the whole row of one recipe in a single call to Show, placing each part by its left edge
 * through At. Whether the recipe is open, a peach is at hand and the materials suffice decides the
 * button and the notice. Show adds parts without clearing earlier ones, so each frame takes one
 * recipe.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>A recipe's row: the product, its materials with what the player has of each, and why it can't be mixed.</summary>
[Template("prefab/Gokuraku/FrameBox")]
public sealed class GokurakuMixFrame : Sprite
{
    private const float NeedWidth = 126;

    public GokurakuMixFrame()
        : base("row")
        => Size = new(690, 248);

    public GokurakuMixFrame Show(RecipeListGenerater.recipeDetail recipe, bool hasPeach, Action mix)
    {
        var product = recipe.Product;
        Source = recipe.openFlag ? "row" : "row_off";

        At(new Sprite(product.Picture) { Size = new(100), Fit = Fit.Inside }, 20, -66);
        At(new Label(product.Name, TextStyles.Body), 134, -34);
        At(new Label(product.Detail, TextStyles.Small) { Size = new(410, 62), Align = Corner.Left, Weight = FontWeight.Bold }, 134, -84);
        // At pins the left edge, so the pivot is changed afterwards to make 670 the right end,
        // however long the number is.
        At(new Label($"所持 {product.Owned}", TextStyles.Small), 670, -32).Pivot = Corner.Right;

        // Cells are 118 wide and 126 apart. A fourth one ends at 514, just short of the button at
        // 524, so a fifth would overlap it.
        for (var i = 0; i < recipe.Needs.Count; i++)
            At(NeedView(recipe.Needs[i].Item, recipe.Needs[i].Amount), 18 + (i * NeedWidth), -172);

        var mixButton = new GameButton("つくる", ButtonTone.Red, mix) { Name = $"recipe{recipe.recipeId}", Size = new(150, 88) };
        At(mixButton, 524, -180);
        // Missing materials only disable the button; they get no notice, as their red counts
        // already show the reason.
        mixButton.IsEnabled = recipe.openFlag && hasPeach && recipe.itemAvailable;

        // Only one notice fits, and the lock goes before the peach: a closed recipe shows its
        // limit even when the player has no peach.
        if (!recipe.openFlag)
            ShowLimit(recipe.GetLimitText(), "icon_lock");
        else if (!hasPeach)
            ShowLimit("仙桃がないと調合できません。", ShopItem.Peach(1).Picture);

        return this;
    }

    private static ItemCell NeedView(ShopItem material, int amount)
    {
        var cell = new ItemCell(new(NeedWidth - 8, 96), clicked: material.OpenDetail);
        cell.Show(PresentType.ItemMaterial, material.Id);

        // Having exactly enough counts: 3 / 3 keeps the normal colour, 2 / 3 turns red.
        var colour = material.Owned >= amount ? Palette.Chip : Palette.Red;
        cell.Add(new Chip($"{material.Owned} / {amount}", colour) { Anchor = Corner.Bottom, Position = new(0, 10) });
        return cell;
    }

    /// <summary>The notice lies over the description, so that the materials can still be looked at.</summary>
    private void ShowLimit(string text, string? icon) => At(new Sprite("plate_small")
    {
        Name = "objLimit",
        Size = new(544, 62),
        Tint = Palette.Dusk,
        Children =
        [
            new Label(text, TextStyles.Body.In(Color.White)) { Position = new(20, 0) },
            new Sprite(icon) { Anchor = Corner.Left, Position = new(36, 1), Size = new(46) },
        ],
    }, 128, -86);

    /// <summary>
    /// Hands back the node in its own type, so that callers can go on adjusting it.
    /// </summary>
    private T At<T>(T node, float left, float y)
        where T : Node
    {
        (node.Anchor, node.Pivot, node.Position) = (Corner.TopLeft, Corner.Left, new(left, y));
        return Add(node);
    }
}
