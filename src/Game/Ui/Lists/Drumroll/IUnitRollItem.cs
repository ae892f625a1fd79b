using Vivevu.Player;

namespace Vivevu.Ui;

/// <summary>What a drum roll of units asks of its cells.</summary>
public interface IUnitRollItem
{
    /// <summary>The unit that the cell shows; none in an empty one.</summary>
    UnitBubbleData? nowUnit { get; }

    bool GetIsCenter();

    void OnClickMissionTree();
}
