namespace Vivevu.Player;

/// <summary>Something that prices are paid in, as views show it: its picture, and how much of it the player has now.</summary>
public sealed class Currency(string? icon, Func<long> owned)
{
    /// <summary>両.</summary>
    public static Currency Game { get; } = new("icon_ryo", () => UserData.currency_game);

    /// <summary>フェンディア, free and bought together.</summary>
    public static Currency Prime { get; } = new("icon_gem", () => UserData.currency_prime);

    public static Currency Stamina { get; } = new("icon_stamina", () => UserData.stamina);

    public string? Icon => icon;

    public long Owned => owned();

    /// <summary>An item that is paid with, such as an event's drops. Its atlas must be loaded.</summary>
    public static Currency Item(ItemResources.Type type, int id)
        => new(ItemResources.GetItemSprite(type, id)?.Name, () => ItemResources.instance?.GetItemNum(type, id) ?? 0);
}
