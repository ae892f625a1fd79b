using Vivevu.Engine;

namespace Vivevu.Units;

/// <summary>The dot of one page of the paged unit list.</summary>
[Template("Prefab/Unit/Unit_Page")]
public sealed class UnitPage() : Sprite(disableSprite)
{
    private const string enableSprite = "dot_on";
    private const string disableSprite = "dot";

    public void setState(bool state) => Source = state ? enableSprite : disableSprite;

    public void setActive(bool state) => IsActive = state;

    public void setPosion(int x, int y) => Position = new(x, y);
}
