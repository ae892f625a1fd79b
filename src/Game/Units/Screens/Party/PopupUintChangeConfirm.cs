using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Sets the unit that has a place in the party against the one that is to take it.</summary>
[Template("Unit_Change_Confirm")]
public sealed class PopupUintChangeConfirm : ColumnPopup
{
    private readonly ChangeCard now;
    private readonly ChangeCard after;

    public PopupUintChangeConfirm()
        : base("変更しますか？")
    {
        now = Body.Add(new ChangeCard("いま", Palette.Chip));
        Body.Add(new Sprite("arrow_right") { Size = new(48), Fit = Fit.Inside, Rotation = -90 });
        after = Body.Add(new ChangeCard("変更後", Palette.Red));
        Body.Spacing = 8;
        Buttons.AddBack("やめる", Close);
        Buttons.Add("変更する", ButtonTone.Jade, () => CloseThen(OnTapChange));
    }

    /// <summary>The place that is being chosen: 0 for the partner, 1 and 2 for the subs, -1 for none.</summary>
    private static int Place => (UnitListControl.instance?.commonStatus ?? 0) - 1;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateInfo();
    }

    private static void OnTapChange()
    {
        if (UnitInfoControl.instance is not { } info)
            return;

        switch (Place)
        {
            case 0:
                info.setLike();
                break;
            case 1:
                info.setSub1();
                break;
            case 2:
                info.setSub2();
                break;
        }

        info.Above<UnitMainMenuTop>()?.openUnitComposition();
    }

    private void UpdateInfo()
    {
        now.Show(UnitInfoControl.UnitIn(Place), isPartner: Place == 0);
        after.Show(Place < 0 ? null : UnitInfoControl.instance?.GetNowSelectUnit(), isPartner: Place == 0);
    }
}
