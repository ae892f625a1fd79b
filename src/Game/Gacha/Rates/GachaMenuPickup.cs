/*
 * Shows the chances of a gacha as six lists in one scrolling column. The constructor builds the
 * empty sections once, and each loading of the menu fills them again from the Rates held by
 * GachaResources, so that object must exist by then. A section drops its old rows in Setup and
 * hides itself when its list is empty.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>A gacha's rates: its featured units, each unit's chance in every draw and in the tenth, the sums, and the gifts.</summary>
[Template("Prefab/Gacha/Menu/Gacha_03_Pickup")]
public sealed class GachaMenuPickup : SceneSubMenuBase
{
    /// <summary>
    /// Rows, star headings and sections all take this width; the column around them adds 60, which
    /// makes 730.
    /// </summary>
    public const float RowWidth = 670;

    private readonly GachaPickupLayout layoutPickup = new("ピックアップ");
    private readonly GachaPickupNormalLayout layoutNormal = new("1回ごとの 確率");
    private readonly GachaPickupNormalLayout layoutCertainty = new("10回目の 確率");
    private readonly GachaPickupSumRareLayout layoutSumrareNormal = new("★ごとの 合計（1回ごと）");
    private readonly GachaPickupSumRareLayout layoutSumrareCertainty = new("★ごとの 合計（10回目）");
    private readonly GachaPickupGiftLayout layoutGifts = new("10回の おまけ");
    private readonly ScrollView scroll;

    public GachaMenuPickup()
    {
        var sections = new Column
        {
            Size = new(RowWidth + 60, 0),
            FitsHeight = true,
            Spacing = 6,
            Padding = new(0, 0, 4, 40),
            Children = [layoutPickup, layoutNormal, layoutCertainty, layoutSumrareNormal, layoutSumrareCertainty, layoutGifts],
        };

        (isViewHeader, isViewFotter) = (false, false);
        Fill();
        scroll = Add(new ListFrame("提供割合", OnButtonBack)).AddList(new ScrollView { Content = sections }, hasHead: false);
    }

    public override IEnumerator IEOnLoading()
    {
        var rates = GachaResources.instance!.Rates;

        layoutPickup.Setup(rates.Pickup);
        layoutNormal.Setup(rates.Normal);
        layoutCertainty.Setup(rates.Certainty);
        layoutSumrareNormal.Setup(rates.RareNormal);
        layoutSumrareCertainty.Setup(rates.RareCertainty);
        layoutGifts.Setup(rates.Gifts);
        // Lets a frame pass between refilling the sections, whose heights follow their rows, and
        // placing the scroll.
        yield return null;

        // Stops a scroll that may still be running, so that it can't move the list on from the
        // position set next.
        scroll.Stop();
        scroll.VerticalPosition = 1;
    }

    private static void OnButtonBack() => SceneInitializeGacha.OpenMenu(SceneInitializeGacha.MenuIndex.Gacha_00_Top);
}
