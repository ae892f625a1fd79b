/*
 * Draws the road to the last reward as a gauge, with a marker for the player's points and an icon
 * for the first unit of great rarity. Show sets it up for a LoopProgress and finishes the walk at
 * once, while Walk alone lets the marker move when points are added. Gauge and marker use the same
 * share, so they stay together.
 */
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The whole way to the last reward, with the partner where the player stands and the rarest unit where it waits.</summary>
public sealed class PointRoad : Node
{
    private const float Road_Length = 620;
    private const int GreatRarity = 4;

    private readonly Gauge road = new("red") { Size = new(Road_Length + 24, 24) };
    private readonly RewardIcon greatRewardObj = new(66);
    private readonly Sprite imgBubble = new() { FillsParent = true };
    private readonly Sprite imgChara = new() { FillsParent = true };
    private readonly Node NowObj;

    public PointRoad()
    {
        NowObj = new Node { Size = new(66), Children = [imgBubble, imgChara] };
        Children = [road, new Sprite("icon_event") { Position = new((Road_Length / 2) + 16, 20), Size = new(56) }, greatRewardObj, NowObj];
    }

    public void Show(LoopProgress progress)
    {
        // The first match in the list wins. A unit that the table doesn't know has a null rarity,
        // and null >= 4 is false, so it is passed over.
        var great = progress.Rewards.FirstOrDefault(row
            => row.Reward.Type == PresentType.Unit && LoadedTables.Unit.dataMaster.GetValueOrDefault(row.item_id)?.rare >= GreatRarity);

        IsActive = progress.Rewards.Count > 0;
        greatRewardObj.Show(great?.Reward);
        // Without such a unit the points count as 0, which puts the empty icon at the start.
        greatRewardObj.Position = PlaceOf(progress.RoadShare(great?.point ?? 0));
        Walk(progress).Finish();
    }

    public Tween Walk(LoopProgress progress)
    {
        road.Share = progress.RoadShare(progress.Points);
        return NowObj.MoveTo(PlaceOf(road.Share), 0.6f, Ease.InOutSine);
    }

    public void SetUserBubble(UnitBubbleData unit)
    {
        AssetBundleManager.instance!.GetAssetBundle<Picture>(this, LatePicture.For(imgBubble), AB_Category.Chara, "unit_bubble_color_0001");
        UnitResources.instance!.getSpriteUnit(
            unit.getUnitCharacterID(), unit.getSelectUnitBubbleImageNumber(), LatePicture.For(imgChara), unitdetail: true);
    }

    /// <summary>
    /// Positions count from the middle of the road: share 0 gives x = -310, 0.5 gives 0 and 1 gives
    /// 310.
    /// </summary>
    private static Vector2 PlaceOf(float share) => new((share - 0.5f) * Road_Length, 8);
}
