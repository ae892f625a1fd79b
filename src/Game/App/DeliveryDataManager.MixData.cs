using Vivevu.Player;

namespace Vivevu.App;

/// <summary>The mixing shop's slots.</summary>
public sealed partial class DeliveryDataManager
{
    public enum MixStatus
    {
        Empty,
        Mixing,
        Done,
    }

    public MixData[]? GetMixData() => Get<MixData[]?>(Key.Mix_Data, null);

    public void SetMixData(MixData[]? slots) => SetData(Key.Mix_Data, slots);

    /// <summary>One mixing slot.</summary>
    /// <param name="listId">The server's number of the slot.</param>
    /// <param name="time">How long the mix takes, in seconds.</param>
    /// <param name="dTime">When it began.</param>
    /// <param name="rarity">The grade of its peach, less 1.</param>
    /// <param name="name">The product's name; type and id are the product's too.</param>
    public sealed record MixData(
        int listId = 0, int recipeId = 0, MixStatus status = MixStatus.Empty, float time = 0, DateTimeOffset dTime = default,
        int rarity = 0, string name = "", ItemResources.Type type = default, int id = 0);
}
