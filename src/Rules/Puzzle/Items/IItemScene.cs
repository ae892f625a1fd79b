using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>What items show and ask of their scene. Without one they act at once.</summary>
public interface IItemScene
{
    /// <summary>Plays the effect of the fired item bubble at a place of the field; false if there is none to wait for.</summary>
    bool ShowItemEffect(Vector2 place) => false;

    void HideItemEffect() { }
}
