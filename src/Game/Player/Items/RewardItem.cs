using Vivevu.Engine;
using Vivevu.Rules;

namespace Vivevu.Player;

/// <summary>So many of one thing that the player gets or can get: money, a unit or an item.</summary>
public sealed record RewardItem(PresentType Type, int Id, int Count) : IPresentIcon
{
    public PresentType GetPresentType() => Type;

    public int GetTableId() => Id;

    public int GetNum() => Count;

    public IReadOnlyList<IPresentIcon> GetItems() => [this];

    public void SetSprite(Sprite icon, Sprite? rareIcon) => PresentIconUtil.SetSprite(this, icon, rareIcon);

    public string GetName() => PresentIconUtil.GetName(this);
}
