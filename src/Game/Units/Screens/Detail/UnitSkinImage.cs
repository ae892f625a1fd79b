using Vivevu.Engine;

namespace Vivevu.Units;

/// <summary>Shows whether the skin view is on.</summary>
public sealed class UnitSkinImage : Sprite
{
    public void setImage(bool skinOpen) => Source = skinOpen ? "toggle_on" : "toggle_off";
}
