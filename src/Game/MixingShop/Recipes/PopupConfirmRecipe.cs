/*
 * Lays out the popup in the constructor, then Setup fills it with one recipe, its peach and the
 * duration. The confirm button only calls ConfirmAction; beginning the mix, playing IEMixEffect
 * and closing are left to the caller. Setup must come before the effect, which uses the pictures
 * it collected, and only once, since it adds slots without removing old ones.
 */
using System.Collections;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>Asks before a mix begins: what it takes, what comes of it, and when. It stays open while the mix is begun.</summary>
[Template("Gokuraku_RecipeConfirm")]
public sealed class PopupConfirmRecipe : ColumnPopup
{
    /// <summary>
    /// The pictures of materials and peach, in slot order, kept for the effect.
    /// </summary>
    private readonly List<Sprite> tempSprite = [];
    private readonly Sprite product;
    private readonly Label productName;
    private readonly Row needs;
    private readonly Label duration;

    public PopupConfirmRecipe()
        : base("調合")
    {
        product = Body.Add(new Sprite { Size = new(150), Fit = Fit.Inside });
        productName = AddText(style: TextStyles.Large);
        Body.Add(new Chip("つかうもの"));
        needs = Body.Add(new Row { Size = new(BodyWidth, 160), Spacing = 5 });
        duration = AddText();
        Buttons.AddBack("やめる", Close);
        // Looks the action up at the click, so it may be set after construction; while it is null,
        // the button does nothing.
        Buttons.AddDecisive("調合する", ButtonTone.Red, () => ConfirmAction?.Invoke());
    }

    public Action? ConfirmAction { get; set; }

    public void Setup(RecipeListGenerater.recipeDetail recipe, ShopItem peach, string time)
    {
        (product.Source, productName.Text) = (recipe.Product.Picture, recipe.Product.Name);
        duration.Text = $"調合時間は約{time}です";
        // The added 1 is the peach's slot. Three materials give each slot a quarter of the body
        // less the spacing, and few materials stop at 150.
        var width = Math.Min((BodyWidth / (recipe.Needs.Count + 1)) - needs.Spacing, 150);

        // The peach joins as a last ingredient with an amount of 1.
        foreach (var (item, amount) in recipe.Needs.Append((peach, 1)))
        {
            var slot = needs.Add(new Sprite("slot") { Size = new(width, 160) });
            tempSprite.Add(slot.Add(new Sprite(item.Picture) { Position = new(0, 28), Size = new(84), Fit = Fit.Inside }));
            slot.Add(new Label(item.Name, TextStyles.Small) { Position = new(0, -28), Size = new(width - 16, 26) });
            slot.Add(new Label($"x {amount}", TextStyles.Number) { Position = new(0, -56) });
        }
    }

    /// <summary>Lets everything hop into a pot. An effect that can't be had is left out.</summary>
    public IEnumerator IEMixEffect()
    {
        ObjectTemplate? template = null;
        yield return AssetBundleManager.instance!.IEGetAssetBundle<ObjectTemplate>(
            found => template = found, AB_Category.Main, "eff_gokuraku_mix");

        // Also covers a template that was never found: the routine ends here with the paper still
        // in view.
        if (template?.Make() is not MotionPlayer anim)
            yield break;

        // Added to the popup and not to its paper, so it stays visible when the paper is hidden
        // below.
        var effect = Add(new GokurakuMixEffect(anim));
        effect.Begin(tempSprite, product.Source);
        Paper.IsActive = false;
        SoundManager.PlaySe(SE_PACK00.Cue.SK_ADD25);
        yield return Wait.While(() => effect.IsPlaying);
    }

    public override void Close()
    {
        // Finds nothing if no effect was made, and then only the base closing runs.
        Find<GokurakuMixEffect>()?.FadeTo(0, 0.15f);
        base.Close();
    }

    protected override void OnClosed() => Destroy();
}
