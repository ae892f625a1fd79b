using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Garden;

/// <summary>A decoration's details, opened from the list; closing it leads back there.</summary>
[Template("GoldFish_ItemDetail")]
public sealed class PopupGoldFishItemDetail : PopupItemDetail
{
    private Action? backToList;

    public void Init(int itemId, Action back)
    {
        backToList = back;
        Init(InteriorImageManager.Kind, itemId);
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        backToList?.Invoke();
    }
}
