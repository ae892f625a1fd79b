/*
 * Shows the contest's outcome. The constructor builds three prize cells once, and Setup fills them
 * and the texts from the judge's words and the list of rewards.
 */
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>What the audience says, and up to three prizes.</summary>
[Template("GoldFish_ContestResult")]
public sealed class PopupGoldfishContestResult : ColumnPopup
{
    private readonly Label contestText;
    private readonly ItemCell[] rewardItems;
    private readonly Label rewardText;

    public PopupGoldfishContestResult()
        : base(TextTable.Get("gold_fish_contest"))
    {
        contestText = AddText();
        Body.Add(new Chip("賞品"));
        var row = Body.Add(new Row { Spacing = 16 });
        rewardItems = [.. Enumerable.Range(0, 3).Select(_ => row.Add(new ItemCell(new(160, 150)) { IsTouchable = false }))];
        rewardText = AddText(style: TextStyles.Note);
        Buttons.AddBack("うけとる", Close, ButtonTone.Red);
    }

    public void Setup(string judge, IReadOnlyList<RewardItem> items)
    {
        // Cells and text both use this shortened list and so agree: of five rewards, both show the
        // first three.
        var shown = items.Take(rewardItems.Length).ToList();
        contestText.Text = TextTable.Get("gold_fish_contest_result", judge);
        // TrimEnd removes the white space that the last prize's text may end with.
        rewardText.Text = string.Concat(shown.Select(item => TextTable.Get("gold_fish_contest_result_item", item.GetName()))).TrimEnd();

        for (var i = 0; i < rewardItems.Length; i++)
        {
            // With two prizes, cells 0 and 1 are shown and cell 2 is hidden; with none, all three
            // are hidden.
            rewardItems[i].IsActive = i < shown.Count;

            if (i < shown.Count)
                rewardItems[i].Show(shown[i].Type, shown[i].Id, shown[i].Count);
        }
    }
}
