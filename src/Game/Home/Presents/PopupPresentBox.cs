using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Home.Presents;

/// <summary>Shows what was in the received presents, and whether any was refused.</summary>
[Template("Menu_Present")]
public sealed class PopupPresentBox : RewardsPopup
{
    public void Setup(IReadOnlyList<ReuseScrollPresentBoxData.Item> datas, PresentReceipt receipt)
    {
        var warning = receipt.IsAnyRefused ? string.Join('\n', Reasons(receipt)) : null;
        Show("プレゼント", datas, warning, item => TextTable.Get("Present_Get", item.GetName()));
    }

    private static IEnumerable<string> Reasons(PresentReceipt receipt)
    {
        yield return "うけとれなかった プレゼントが あります。";

        if (receipt.IsAnyFull)
            yield return "持ちものを へらしてから ためしてください。";

        if (receipt.IsAnyOver)
            yield return "うけとりの 期限が すぎていました。";

        if (receipt.IsAnyUsed)
            yield return "すでに うけとっていました。";
    }
}
