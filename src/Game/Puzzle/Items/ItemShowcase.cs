/*
 * Shows an item's main effect over a shade, with a caption that slides open. The constructor
 * prepares the effects of the carried items hidden; Show starts one, fills in pictures and texts,
 * and returns how long it lasts; Hide switches it off and fades the rest away. Show and Hide both
 * go through Fade, which first stops whatever the other had begun.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;
using static Vivevu.Rules.Puzzle.PazzleItemManage;

namespace Vivevu.Puzzle.Items;

/// <summary>An item's main effect before the dimmed board, under its name and what it does.</summary>
public sealed class ItemShowcase : Node
{
    private const float Dim = 0.62f;

    private readonly Panel shade = new() { FillsParent = true, Tint = Palette.Night, Alpha = 0 };
    private readonly EffectPlayers EffectTrans = new();
    private readonly Label title = new("", TextStyles.Title.In(Palette.Gold)) { Position = new(0, 42) };
    private readonly Label detail = new("", TextStyles.BodyOutlined) { Position = new(0, -32) };
    private readonly Node caption;
    /// <summary>
    /// The player that Show started last, kept so that Hide knows which to switch off; null until
    /// the first Show, when Hide has only the fade to do.
    /// </summary>
    private MotionPlayer? shown;

    public ItemShowcase(IEnumerable<ItemId> items)
    {
        (FillsParent, IsTouchable) = (true, false);
        caption = new Sprite("item_banner") { Position = new(0, 300), Alpha = 0, IsActive = false, Children = [title, detail] };
        Children = [shade, EffectTrans, caption];

        // Made now, so that no tap has to wait for it.
        foreach (var name in items.Select(id => ItemLooks.Of(id).EffectObj).OfType<string>())
            EffectTrans.Hide(name);
    }

    /// <summary>Returns the seconds of the effect's longest state.</summary>
    public float Show(ItemId id, string? trigger)
    {
        // An item without a main effect, such as a bomb, leaves the screen as it is and gives 0
        // seconds to wait.
        if (ItemLooks.Of(id).EffectObj is not { } name || EffectTrans.PlayerOf(name) is not { } player)
            return 0;

        shown = player;
        EffectTrans.Play(name, Vector2.Zero);

        if (trigger is not null)
            player.Trigger(trigger);

        // One motion serves all sizes of an item.
        player.Find<Sprite>("thing")?.Source = ItemLooks.GetSpriteItem(id);
        // The motion is shared by all sizes, so the size is told by swapping this picture; a
        // motion without such a part is left alone.
        player.Find<Sprite>("size")?.Source = $"item_clouds_{id.Size}";

        title.Text = ItemResources.GetItemName(ItemResources.Type.Pazzle, (int)id) ?? "";
        detail.Text = ItemResources.GetItemDetail(ItemResources.Type.Pazzle, (int)id) ?? "";
        Fade(isOn: true);
        // Has to follow Fade, which stops the caption's motions and would cut this opening short.
        caption.Scale = new Vector2(1, 0.3f);
        caption.ScaleTo(1, 0.25f, Ease.OutBack);
        return player.Sheet.Length;
    }

    public void Hide()
    {
        shown?.IsActive = false;
        Fade(isOn: false);
    }

    private void Fade(bool isOn)
    {
        // A fade-out that is still under way would otherwise work against a new Show, and its last
        // step would switch the caption off.
        shade.StopMotions();
        caption.StopMotions();
        shade.FadeTo(isOn ? Dim : 0, 0.2f);
        // Active in both directions, since a caption has to be seen while it fades out; the step
        // after the fade then sets it to isOn.
        caption.IsActive = true;
        caption.FadeTo(isOn ? 1 : 0, 0.15f).Then(() => caption.IsActive = isOn);
    }
}
