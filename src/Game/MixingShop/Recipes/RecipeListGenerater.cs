using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The recipes and the choice of a peach, from which a mix begins.</summary>
public sealed partial class RecipeListGenerater : Node
{
    private readonly ItemMixManager itemMixManager;
    private readonly ItemMixPeachSelect peachSelect;
    private readonly ScrollColumn selectList;

    public RecipeListGenerater(ItemMixManager itemMixManager)
    {
        this.itemMixManager = itemMixManager;
        Fill();

        var frame = Add(new ListFrame("レシピ", OnClickCancel));
        peachSelect = frame.Paper.Add(new ItemMixPeachSelect(itemMixManager.OnClickGoToHavrest) { Anchor = Corner.Top });
        selectList = frame.AddRows();
        (selectList.Name, selectList.Items.Spacing) = ("SelectList", 12);
        selectList.OffsetMax = new(0, -peachSelect.Size.Y);
    }

    /// <summary>Opens the list, with what the player owns now.</summary>
    public void SetRecipes(IEnumerable<recipeDetail> recipes)
    {
        peachSelect.Init();
        GenerateList(recipes);
        IsActive = true;
    }

    private void GenerateList(IEnumerable<recipeDetail> recipes) => selectList.Show(recipes.Select(FrameOf));

    private GokurakuMixFrame FrameOf(recipeDetail recipe)
        => new GokurakuMixFrame().Show(recipe, hasPeach: !peachSelect.gotoHavrest, () => ConfirmRecipe(recipe));

    private void OnClickCancel() => itemMixManager.OnClickListClose();

    private void ConfirmRecipe(recipeDetail recipe)
    {
        var grade = peachSelect.select_id;
        var popup = PopupManager.Show<PopupConfirmRecipe>();
        popup.Setup(recipe, ShopItem.Peach(grade), peachSelect.GetMixTime());

        popup.ConfirmAction = () => SelectRecipe(recipe, grade, popup);
    }

    // The list is switched off on the way, so the routine is the manager's.
    private void SelectRecipe(recipeDetail recipe, int grade, PopupConfirmRecipe popup)
        => itemMixManager.RunGuarded(IECallAPIUpdate(recipe, grade, popup));

    private IEnumerator IECallAPIUpdate(recipeDetail recipe, int peach_level, PopupConfirmRecipe popup)
    {
        long? end = null;
        var listId = itemMixManager.selectMixData.listId;
        yield return StaticAPI.IEUpdateGokurakuPreps(this, recipe.recipeId, listId, peach_level, time => end = time);

        if (end is null)
        {
            popup.CloseThen(ItemMixManager.OpenMixError);
            yield break;
        }

        itemMixManager.Remind(itemMixManager.tempNum, end.Value);
        yield return popup.IEMixEffect();
        yield return itemMixManager.IEBuild();
        popup.Close();
    }
}
