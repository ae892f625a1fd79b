/*
 * Wraps one scroll image and passes the unit to it, so that its owner can switch the picture as
 * one view.
 */
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>The selected unit as a picture.</summary>
public sealed class UnitDetailGraphis : Node
{
    private readonly UnitScrollImage scrollImage;

    public UnitDetailGraphis() => scrollImage = Add(new UnitScrollImage());

    public void setData(UnitBubbleData unit) => scrollImage.setImage(unit);
}
