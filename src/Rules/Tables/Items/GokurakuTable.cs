namespace Vivevu.Rules.Tables;

/// <summary>The recipes of the mixing shop.</summary>
public sealed class GokurakuTable
{
    public IReadOnlyList<Recipe> rawRecipe { get; init; } = [];

    public IReadOnlyDictionary<int, Recipe> recipe => field ??= TableRows.By(rawRecipe, recipe => recipe.recipe_id);

    public Recipe? GetRecipe(int id) => recipe.GetValueOrDefault(id);

    public List<Recipe> GetRecipes() => [.. recipe.Values.OrderBy(recipe => recipe.recipe_id)];

    /// <param name="item_type">The kind of item as the player's bag counts it, not as a present.</param>
    public sealed record Recipe(
        int recipe_id, int item_type, int item_id, int material_id_1, int material_num_1, int material_id_2, int material_num_2,
        int material_id_3, int material_num_3, int material_id_4,
        int material_num_4, long total_time_1, long total_time_2, long total_time_3);
}
