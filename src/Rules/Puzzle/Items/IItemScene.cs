using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>What items show and ask of their scene. Without one their timelines keep only their fixed waits.</summary>
public interface IItemScene
{
    /// <summary>An item has been used up; the server's log hears of its slot.</summary>
    void OnUsed(int slot) { }

    /// <summary>The play as an item leaves it goes to the server's log, also where the item was free.</summary>
    void OnLog() { }

    /// <summary>Begins the item's main effect, and returns its seconds.</summary>
    float ShowMain(PazzleItem item, string? trigger) => 0;

    void HideMain(PazzleItem item) { }

    /// <summary>Plays the item's effect at the launcher.</summary>
    void ShowChange(PazzleItem item) { }

    void StopSounds() { }

    /// <summary>Plays the effect of a fired item bubble at a place of the field; false if there is none to wait for.</summary>
    bool ShowItemEffect(BubbleType shot, Vector2 place) => false;

    void HideItemEffect() { }
}
