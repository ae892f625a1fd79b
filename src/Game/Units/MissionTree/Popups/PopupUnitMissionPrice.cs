/*
 * Fills the shared picture and labels with one prize, and on closing reopens either the success
 * popup or the detail popup, as Setup was told. Both are shown without a new Setup, so a return to
 * the success popup doesn't repeat its sound, flags or tales.
 */
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Units;

/// <summary>Describes one prize of a mission, and leads back to the popup whose row was tapped.</summary>
[Template("Unit_Mission_Price", NeedsSetup = true)]
public sealed class PopupUnitMissionPrice : PopupUnitMissionDescription
{
    private readonly Label labelNum;
    private bool isOpenSuccess;

    public PopupUnitMissionPrice()
        : base("ほうび")
        => labelNum = AddText(style: TextStyles.Counter);

    public void Setup(Teams prize, UnitBubbleData unit, bool isOpenSuccess)
    {
        this.isOpenSuccess = isOpenSuccess;

        Write(labelName, prize.type_price == PriceType.Story ? TaleName(unit, prize.num) : UnitMissionTexts.PrizeName(prize));
        Write(labelNum, UnitMissionTexts.PrizeAmount(prize));
        UnitMissionResources.ShowPrize(prize, icon);
    }

    protected override void OnClosed()
    {
        if (isOpenSuccess)
            PopupManager.Show<PopupUnitMissionSuccess>();
        else
            PopupManager.Show<PopupUnitMissionDetail>();
    }

    /// <summary>
    /// The prize's number picks the story among those of this unit. A story or name that isn't
    /// found gives the text for an unknown one.
    /// </summary>
    private static string TaleName(UnitBubbleData unit, int number) => TextTable.Get(
        "mission_tree_price_story_long",
        StoryTableManager.GetStory(StoryType.Chara, unit.getUnitID(), number)?.name ?? UnitMissionTexts.UnknownStory);
}
