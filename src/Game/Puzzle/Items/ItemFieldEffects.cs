/*
 * Plays the effects of item bubbles in the field, through one shared set of EffectPlayers. The
 * constructor looks up the effects of the carried items and prepares them hidden, so ShowBreak
 * only has to find the name for the bubble that was shot. ShowBreak also remembers the player it
 * started, and HideBreak fades that one out. Update keeps the back light's waiting glow on the
 * launcher.
 */
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;
using static Vivevu.Rules.Puzzle.PazzleItemManage;

namespace Vivevu.Puzzle.Items;

/// <summary>What item bubbles show in the field: at the launcher when they are loaded, and on the board where they land.</summary>
public sealed class ItemFieldEffects : Node
{
    private const float FadeTime = 0.3f;

    private readonly PazzleManager play;
    /// <summary>
    /// Holds just the carried items that have both a bubble and a break effect; a metal bubble has
    /// none, for example.
    /// </summary>
    private readonly Dictionary<BubbleType, string> breaks = [];
    private readonly EffectPlayers players = new();

    // Glows round a back light for as long as it waits in the launcher.
    private readonly MotionPlayer? itemHoldEffect;
    private MotionPlayer? itemEffect;

    public ItemFieldEffects(PazzleManager play, IEnumerable<ItemId> items)
    {
        this.play = play;
        Add(players);

        foreach (var id in items)
        {
            var looks = ItemLooks.Of(id);

            if (id.Bubble is { } bubble && looks.breakEff is { } name)
                players.Hide(breaks[bubble] = name);

            if (looks.changeEff is { } change)
                players.Hide(change);

            // The assignment sits behind the && and so runs for the back light alone; without that
            // item itemHoldEffect stays null and Update passes over it.
            if (id == ItemId.ItemBackLight && (itemHoldEffect = players.PlayerOf(looks.changeEff!)) is { } hold)
                hold.IsAutomatic = true;
        }
    }

    /// <summary>
    /// Falls back to the launcher's fixed place while no bubble is loaded.
    /// </summary>
    private Vector2 LauncherPlace => (play.player.bubble?.FieldPosition ?? Field.Current).ToPixels();

    public void ShowChange(ItemId id) => players.Play(ItemLooks.Of(id).changeEff!, LauncherPlace);

    public bool ShowBreak(BubbleType shot, Vector2 place)
    {
        // False tells the caller that this shot has no item effect here; the effect shown before
        // is left as it was.
        if (!breaks.TryGetValue(shot, out var name))
            return false;

        itemEffect = players.PlayerOf(name);
        // A fade begun by HideBreak may still be running on this same player and would pull the
        // new effect down to 0, so it is stopped before Alpha goes back to 1.
        itemEffect?.StopMotions();
        itemEffect?.Alpha = 1;

        // An earthquake raises dust from wall to wall.
        players.Play(name, shot == BubbleType.Skill_Earthquake ? place with { X = 0 } : place, SizeOf(shot));
        return true;
    }

    public void HideBreak() => itemEffect?.FadeTo(0, FadeTime);

    public override void Update(float seconds)
    {
        // Checked every frame, so the glow goes out as soon as another bubble takes the launcher
        // or the stage is won.
        itemHoldEffect?.IsActive = play.player.bubble is { Type: BubbleType.Skill_BackLight } && !play.isClear;
        itemHoldEffect?.Position = LauncherPlace;
    }

    private static float SizeOf(BubbleType shot) => shot switch
    {
        BubbleType.Skill_Bomb => 1.6f,
        BubbleType.Skill_Bomb_Middle => 1.2f,
        BubbleType.Skill_Bomb_Mini => 0.8f,
        _ => 1,
    };
}
