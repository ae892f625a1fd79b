/*
 * Lists the items received in a grid of icons and plays a sound when it opens. SetParmater fills
 * the icons from the same kind of reward list that the confirming popup builds.
 */
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>What an exchange has given, in two columns.</summary>
[Template("Unit_ExchangeResult")]
public sealed class PopupUnitExchangeResult : ColumnPopup
{
    private readonly Grid itemParent;
    private readonly List<PopupUnitExchangeResultIcon> objList = [];

    public PopupUnitExchangeResult()
        : base("結果")
    {
        AddText("おきみやげを うけとりました");
        itemParent = Body.Add(new Grid
        {
            Columns = 2,
            Spacing = 8,
            CellSize = PopupUnitExchangeResultIcon.UsualSize,
            CentresLastRow = true,
        });
        Buttons.AddBack("閉じる", Close);
    }

    public void SetParmater(IReadOnlyList<RewardItem> items)
    {
        while (objList.Count < items.Count)
            objList.Add(itemParent.Add(new PopupUnitExchangeResultIcon()));

        // Icons are reused: after a list of five, a list of two fills the first two and hides the
        // other three, which keep their old contents unseen.
        for (var at = 0; at < objList.Count; at++)
        {
            objList[at].IsActive = at < items.Count;

            if (at < items.Count)
                objList[at].SetParmater(items[at].Type, items[at].Id, items[at].Count);
        }
    }

    protected override void OnOpened()
    {
        base.OnOpened();
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_LVUP2);
    }
}
