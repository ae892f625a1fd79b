using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Events;

/// <summary>The title picture of the selected event, for its map and its start popups.</summary>
public sealed class EventTitleSprite : Singleton<EventTitleSprite>
{
    public string? titleSprite { get; private set; }

    public IEnumerator IELoad()
    {
        if (EventResources.Current is { banner.Length: > 0 } data)
            yield return AssetBundleManager.instance!.IEGetAssetBundle<Picture>(
                picture => titleSprite = picture?.Name, AB_Category.Gacha, data.banner);
    }
}
