using Vivevu.Assets.Tables;

namespace Vivevu.Player;

/// <summary>Something that prices are paid in, as views show it: its picture, and how much of it the player has now.</summary>
public sealed class Currency(string? icon, Func<long> owned)
{
    /// <summary>両.</summary>
    public static Currency Game { get; } = new("icon_ryo", () => UserData.currency_game);

    /// <summary>フェンディア, free and bought together.</summary>
    public static Currency Prime { get; } = new("icon_gem", () => UserData.currency_prime);

    /// <summary>The bought part of フェンディア, where only that may pay.</summary>
    public static Currency BoughtPrime { get; } = new("icon_gem", () => UserData.currency_prime_buy);

    /// <summary>The line that tells the bought and the free part of フェンディア.</summary>
    public static string PrimeParts
        => TextTable.Get("team_currency_have", $"{UserData.currency_prime_buy:N0}", $"{UserData.currency_prime_free:N0}");

    public static Currency Stamina { get; } = new("icon_stamina", () => UserData.stamina);

    public string? Icon => icon;

    public long Owned => owned();

    /// <summary>An item that is paid with, such as an event's drops. Its atlas must be loaded.</summary>
    public static Currency Item(ItemResources.Type type, int id)
        => new(ItemResources.GetItemSprite(type, id)?.Name, () => ItemResources.instance?.GetItemNum(type, id) ?? 0);
}
