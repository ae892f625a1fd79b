using Vivevu.Assets.Sound;
using Vivevu.Engine;

namespace Vivevu.MixingShop;

/// <summary>A place on the tree, with its peach as large as it has grown, and the peach's flight to its counter.</summary>
public sealed class PickupAnimController : Node
{
    private const int RareKind = 2;
    private const int effectCount = 12;

    private ItemPickupManager.PeachParam? peach;
    private MotionPlayer? targetObj;

    public bool IsRipe => peach is { glowStep: ItemPickupManager.PeachParam.Ripe };

    public void ApplyGlowingStatus(ItemPickupManager.PeachParam? grown)
    {
        this.DestroyChildren();
        (peach, Order) = (grown, 0);

        if (grown is not { glowStep: >= 1 and <= ItemPickupManager.PeachParam.Ripe and var step })
            return;

        targetObj = Motions.Shared.Make("peach_fruit");
        targetObj.Scale = new(step / (float)ItemPickupManager.PeachParam.Ripe);
        targetObj.Find<Sprite>("fruit")!.Source = ShopItem.Peach(step == 1 ? 0 : grown.completePeach + 1).Picture;
        targetObj.Find("star")!.IsActive = targetObj.Find("glow")!.IsActive = IsRipe;
        Add(targetObj);
    }

    /// <summary>Loosens a ripe peach and hands it out, once.</summary>
    public ItemPickupManager.PeachParam? Pick()
    {
        if (!IsRipe)
            return null;

        var picked = peach;
        (peach, Order) = (null, 1);
        targetObj!.Trigger("1");
        SoundManager.PlaySe(SE_PACK00.Cue.ST_STICK);
        return picked;
    }

    /// <summary>Lets the picked peach fly to a place in the world, shrinking; the rarest kind scatters sparkles.</summary>
    public Wait getCompletePeach(Vector2 target, float time, int kind)
    {
        for (var i = 0; kind == RareKind && i < effectCount; i++)
            Add(new ballEffect()).Init(target);

        SoundManager.PlaySe(kind == RareKind ? SE_PACK00.Cue.SK_SKILL8 : SE_PACK00.Cue.UI_GOKU2);
        var fruit = targetObj!;
        fruit.ScaleTo(0, time, Ease.InExpo);
        return fruit.MoveTo(ToLocal(target), time, Ease.InBack).Then(fruit.Destroy);
    }
}
