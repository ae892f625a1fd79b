using Vivevu.App;

namespace Vivevu.Units;

/// <summary>A menu of the unit scene. It stands on the scene's background, above the footer, and brings its own title bar.</summary>
public abstract class UnitMainMenuBase : SceneSubMenuBase
{
    protected UnitMainMenuBase()
    {
        isViewHeader = false;
        Fill();
    }
}
