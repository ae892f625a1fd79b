using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Home.Presents;

/// <summary>Shows what was in the received presents, and whether any was refused.</summary>
[Template("Menu_Present")]
public sealed class PopupPresentBox : RewardsPopup
{
    /// <param name="full">Presents that stay in the box because the player has no room for them.</param>
    public void Setup(
        IReadOnlyList<ReuseScrollPresentBoxData.Item> datas, PresentReceipt receipt, IReadOnlyList<ReuseScrollPresentBoxData> full)
    {
        var warning = receipt.IsAnyRefused || full.Count > 0 ? string.Join('\n', Reasons(receipt, full)) : null;
        Show("プレゼント", datas, warning, item => TextTable.Get("Present_Get", item.GetName()));
    }

    /// <summary>Says what the player has too many of, a sentence a line.</summary>
    public static IEnumerable<string> TellFull(IReadOnlyList<ReuseScrollPresentBoxData> full)
    {
        if (full.Any(present => present.NeedsUnitPlace))
            yield return "仲間の 枠が 満杯です。商店で ふやせます。";

        string[] others = [.. full.Where(present => !present.NeedsUnitPlace).SelectMany(present => present.item).Select(item => item.name).Distinct()];

        if (others.Length > 0)
            yield return $"{string.Join("、", others.Take(2))}{(others.Length > 2 ? $"など {others.Length}種類" : "")}は もう 持てません。";
    }

    private static IEnumerable<string> Reasons(PresentReceipt receipt, IReadOnlyList<ReuseScrollPresentBoxData> full)
    {
        yield return "うけとれなかった プレゼントが あります。";

        foreach (var reason in TellFull(full))
            yield return reason;

        // Only a part of a present had room.
        if (receipt.IsAnyFull && full.Count == 0)
            yield return "持ちものを へらしてから ためしてください。";

        if (receipt.IsAnyOver)
            yield return "うけとりの 期限が すぎていました。";

        if (receipt.IsAnyUsed)
            yield return "すでに うけとっていました。";
    }
}
