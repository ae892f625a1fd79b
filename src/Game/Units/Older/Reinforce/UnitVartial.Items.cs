using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>The item that the older detail popup shows.</summary>
public static partial class UnitVartial
{
    public static ItemResources.Type selectItemType { get; set; } = ItemResources.Type.Unit;

    public static int selectItemNumber { get; set; } = 1;
}
