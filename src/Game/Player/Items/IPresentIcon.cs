using Vivevu.Engine;
using Vivevu.Rules;

namespace Vivevu.Player;

/// <summary>A row that shows a reward.</summary>
public interface IPresentIcon
{
    PresentType GetPresentType();

    int GetTableId();

    int GetNum();

    /// <param name="icon">Gets the reward's picture.</param>
    /// <param name="rareIcon">Shows one star for each step of a unit's rarity.</param>
    void SetSprite(Sprite icon, Sprite? rareIcon);

    string GetName();

    IReadOnlyList<IPresentIcon> GetItems();
}
