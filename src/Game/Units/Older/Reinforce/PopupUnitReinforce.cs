/*
 * Puts the level-up screen on a paper and gives its close button an action that updates the unit
 * list's details before the popup closes and is destroyed.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The paper under the older level-up screen.</summary>
[Template("Unit_Reinforce")]
public sealed class PopupUnitReinforce : PaperPopup
{
    public PopupUnitReinforce()
        : base("強化", height: 1200, width: 710)
    {
        Paper.Add(new UnitReinforce { Position = new(0, -16) });
        Paper.CloseButton!.Clicked = buttonClickCancel;
    }

    public void buttonClickCancel()
    {
        UnitListControl.instance?.updateBubbleInfo();
        CloseThen(Destroy);
    }
}
