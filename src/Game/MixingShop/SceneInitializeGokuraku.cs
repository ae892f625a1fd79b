using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The mixing shop: its front with the hosts, and from there the slots, the peach tree and the inventory.</summary>
[Scene(SceneName.MixingShop)]
public sealed class SceneInitializeGokuraku : SceneInitializeBase
{
    /// <summary>The picture of the shop's room.</summary>
    public const string Room = "bg_adv_chogo";

    private readonly ShopFront front;
    private readonly ItemMixManager mixing;
    private readonly ItemListManager itemListManager;
    private readonly Backdrop TutorialBG;

    public SceneInitializeGokuraku()
    {
        bgmCue = BGM_PACK00.Cue.BGM21_UI_GOKURAKU;
        ShippedPictures.Use("mixing_shop");

        Children =
        [
            new Backdrop(Room),
            new Motes { FillsParent = true },
            front = new ShopFront(Leave, () => mixing!.OnClickItemMix(), () => Pickup!.OnClickItemPickup(), OpenItemList)
            {
                IsActive = false,
            },
            mixing = new ItemMixManager(this),
            Pickup = new ItemPickupManager(this) { IsActive = false },
            itemListManager = new ItemListManager(front) { IsActive = false },
            TutorialBG = new Backdrop(Room) { CatchesTouch = true, IsActive = false },
        ];
    }

    public override bool StopsVoiceOnLeaving => true;

    public Node mainUI => front;

    public GokurakuManager GokuManager => front.Hosts;

    public ItemPickupManager Pickup { get; }

    /// <summary>Asks for the recipes. The same reply tells which of the front's badges show.</summary>
    public IEnumerator IERecipeList(Action<List<RecipeListGenerater.recipeDetail>>? endAction = null)
        => StaticAPI.IEGokurakuRecipeList(this, (rows, isPeach, isMix) =>
        {
            GokuManager.SetNotice(isPeach, isMix);
            endAction?.Invoke([.. ReplyValues.ToRecords(rows, nameof(rows)).Select(RecipeListGenerater.recipeDetail.Read)]);
        });

    public override void OnOpenScene()
    {
        var board = DeliveryDataManager.instance!;
        var isDirect = board.GetDirectItemListFlag();
        board.SetDirectItemListFlag(false);

        if (!Tutorial.GetFlag(Tutorial.MenuID.Gokuraku))
            Run(IETutorial());
        else if (isDirect)
            OpenItemList();
        else
            GokuManager.SceneLoadEnd();
    }

    protected override IEnumerator IEInitScene()
    {
        var itemPictures = ItemResources.LoadItemSprites();

        yield return GokurakuTableManager.IELoadAssetBundle();
        yield return IERecipeList();
        yield return GokuManager.IELoadCharacters();
        yield return mixing.IELoad();
        yield return Pickup.IELoad();
        yield return itemPictures;
        front.IsActive = true;
    }

    protected override void OnDestroyed()
    {
        GokurakuTableManager.UnLoadAssetBundle();
        base.OnDestroyed();
    }

    private static void Leave()
    {
        var from = DeliveryDataManager.instance!.GetBackScene();

        if (from is SceneName.Quest or SceneName.Event)
        {
            // The chosen stage stays on the blackboard, so its start popup opens again.
            SoundManager.VoiceStop();
            SequenceManager.instance?.NextSceneAndAbLoad(from);
        }
        else
        {
            StaticFunctions.BackToMenus(SceneName.Home);
        }
    }

    private void OpenItemList() => itemListManager.OnClickItemList();

    private IEnumerator IETutorial()
    {
        TutorialBG.IsActive = true;
        yield return Tutorial.IEFirstVisit(Tutorial.MenuID.Gokuraku);
        GokuManager.sceneLoadFlag = false;
        yield return TutorialBG.FadeTo(0, 0.25f);
        TutorialBG.IsActive = false;
    }
}
