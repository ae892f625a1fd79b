using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Home.Presents;

/// <summary>Shows what was in the received presents, and whether any was refused.</summary>
[Template("Menu_Present")]
public sealed class PopupPresentBox : RewardsPopup
{
    private const string Refused = "うけとれなかった プレゼントが あります。\n持ちものを へらしてから ためしてください。";

    public void Setup(IReadOnlyList<ReuseScrollPresentBoxData.Item> datas, bool isMaxError)
        => Show("プレゼント", datas, isMaxError ? Refused : null, item => TextTable.Get("Present_Get", item.GetName()));
}
