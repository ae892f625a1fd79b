using Vivevu.App;
using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>A menu of the unit scene. It stands on the scene's background, above the footer, and brings its own title bar.</summary>
public abstract class UnitMainMenuBase : SceneSubMenuBase
{
    protected UnitMainMenuBase()
    {
        isViewHeader = false;
        Fill();
    }

    /// <summary>The unit of the info panel; the partner until the player has tapped another.</summary>
    protected static UnitBubbleData SelectedUnit
        => UnitInfoControl.instance?.GetNowSelectUnit() ?? throw new InvalidOperationException("The player has no unit.");

    protected static void Open(SceneInitializeUnit.MenuIndex menu) => SceneInitializeUnit.OpenMenu(menu);
}
