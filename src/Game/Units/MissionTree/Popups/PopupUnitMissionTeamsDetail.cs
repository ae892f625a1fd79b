/*
 * Fills the shared picture and labels with one condition; closing shows the detail popup again
 * without Setup, so its node is kept.
 */
using Vivevu.Engine;
using Vivevu.Ui;

using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Units;

/// <summary>Describes one condition of a mission, and leads back to the mission's popup.</summary>
[Template("Unit_Mission_TeamsDetail", NeedsSetup = true)]
public sealed class PopupUnitMissionTeamsDetail : PopupUnitMissionDescription
{
    private readonly Label labelTxt;

    public PopupUnitMissionTeamsDetail()
        : base("条件")
        => labelTxt = AddText();

    public void Setup(Teams condition)
    {
        var isItem = condition.type_teams == TeamsType.Item;

        // Only an item has a name of its own here. Other conditions pass an empty text, which
        // makes Write hide the label.
        Write(labelName, isItem ? UnitMissionTexts.ItemName(condition) : "");
        Write(labelTxt, UnitMissionTexts.Description(condition));
        UnitMissionResources.ShowCondition(condition, icon);
    }

    protected override void OnClosed() => PopupManager.Show<PopupUnitMissionDetail>();
}
