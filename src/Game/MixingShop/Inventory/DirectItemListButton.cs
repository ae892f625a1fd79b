using Vivevu.App;

namespace Vivevu.MixingShop;

/// <summary>What a button on another screen does to lead straight into the inventory.</summary>
public static class DirectItemListButton
{
    public static void OnClick()
    {
        DeliveryDataManager.instance?.SetDirectItemListFlag(true);
        SequenceManager.instance?.NextSceneAndAbLoad(SceneName.MixingShop);
    }
}
