/*
 * Reads the passive skill's name and text from UnitInfoControl each time it is enabled, so it
 * needs no argument from its opener. Without that panel or without a unit, both labels are empty.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>What the selected unit does as a sub unit.</summary>
[Template("Unit_Passive_Detail")]
public sealed class PopupUnitPassiveDetail : ColumnPopup
{
    private readonly Label tSkillName;
    private readonly Label tSkillText;

    public PopupUnitPassiveDetail()
        : base("パッシブスキル")
    {
        tSkillName = AddText(style: TextStyles.Large.In(Palette.Red));
        tSkillText = AddText();
        Buttons.AddBack("閉じる", Close);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        tSkillName.Text = UnitInfoControl.instance?.GetNowUnitPassiveSkillName() ?? "";
        tSkillText.Text = UnitInfoControl.instance?.GetNowUnitPassiveSkillText() ?? "";
    }
}
