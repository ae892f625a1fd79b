/*
 * Runs the peach screen from opening to leaving. OnClickItemPickup fades to white, fetches the
 * peaches and shows them; the orchard then reports touched places, and IEStartPickupAnim marks the
 * peach there as picked and flies it to its counter. The server hears of the picks only in
 * IEAddPeach, which runs on the way back or when the node is destroyed. Both work on the same
 * peachs list, where harvestFlags says what is still to be sent.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The peach tree. Ripe peaches are picked with a stroke, and the server is told when the player leaves.</summary>
public sealed partial class ItemPickupManager : Node
{
    private const float LoosenTime = 1;
    private const float animTime = 0.6f;

    private readonly SceneInitializeGokuraku shop;
    private readonly PeachOrchard orchard;
    private readonly PeachCounter[] counters;
    private List<PeachParam> peachs = [];

    public ItemPickupManager(SceneInitializeGokuraku shop)
    {
        this.shop = shop;
        Fill();
        orchard = Add(new PeachOrchard(place => Run(IEStartPickupAnim(place))));

        var bar = Add(new BottomBar(184));
        // Grades 1, 2 and 3 stand at -240, 0 and 240.
        counters = [.. Enumerable.Range(1, ShopItem.PeachGrades)
            .Select(grade => bar.Add(new PeachCounter(grade) { Position = new((grade - 2) * 240, -4) }))];
        Add(new TitleBar("仙桃の木", OnClickBackMain));
    }

    private static FadeUI Fade => SequenceManager.instance!.fadeUI;

    public IEnumerator IELoad() => orchard.Load();

    /// <param name="covered">Puts away the screen from which the player comes.</param>
    public void OnClickItemPickup(Action? covered = null)
    {
        SoundManager.VoiceStop();
        shop.RunGuarded(IEOpenHavrestUI(covered));
    }

    /// <summary>Peaches that were picked aren't lost when the scene ends without the back button.</summary>
    protected override void OnDestroyed()
    {
        // Runs on the item resources, because this node can't carry a coroutine past its own end.
        if (ItemResources.instance is { IsLive: true } items)
            items.Run(IEAddPeach(items, peachs, isDestroy: true));
    }

    private static IEnumerator IEAddPeach(Node host, List<PeachParam> peaches, bool isDestroy)
    {
        var hasSent = false;

        foreach (var peach in peaches.Where(peach => peach.harvestFlags))
        {
            // Cleared before the request goes out, so that a second pass over the list, as when
            // the scene ends during the first, doesn't send the peach twice.
            peach.harvestFlags = false;
            hasSent = true;
            yield return StaticAPI.IEPeachUpdate(host, peach.unique_id);
        }

        if (hasSent && !isDestroy)
            yield return StaticAPI.IEGetItemList(host);
    }

    private void OnClickBackMain() => shop.RunGuarded(IEBackMain());

    private void SetPeachData(List<object?> rows) => peachs = [.. ReplyValues.ToRecords(rows, nameof(rows)).Select(PeachParam.Read)];

    private IEnumerator IEOpenHavrestUI(Action? covered)
    {
        yield return Fade.IEFade(true, Color.White);
        covered?.Invoke();
        shop.mainUI.IsActive = false;
        yield return StaticAPI.IEGetPeachList(shop, SetPeachData);
        orchard.Show(peachs);

        foreach (var counter in counters)
            counter.ShowOwned();

        IsActive = true;
        yield return Fade.IEFade(false, Color.White);
    }

    private IEnumerator IEBackMain()
    {
        yield return Fade.IEFade(true, Color.Black);

        if (ItemResources.instance is { } items)
            yield return items.Run(IEAddPeach(items, peachs, isDestroy: false));

        yield return shop.IERecipeList();

        IsActive = false;
        shop.mainUI.IsActive = true;
        yield return Fade.IEFade(false, Color.Black);
    }

    private IEnumerator IEStartPickupAnim(PickupAnimController place)
    {
        if (place.Pick() is not { } peach)
            yield break;

        // Marked before the animation, so a peach still in flight is sent even if the player
        // leaves now.
        peach.harvestFlags = true;
        yield return Wait.Seconds(LoosenTime);

        // completePeach is the grade less 1 and so the index: grade 3 finds counters[2].
        var counter = counters[peach.completePeach];
        yield return place.getCompletePeach(counter.Target, animTime, peach.completePeach);
        counter.ApplyPeachAmount(peach.num);
    }
}
