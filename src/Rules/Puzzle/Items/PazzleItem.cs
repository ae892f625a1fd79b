using System.Collections;
using static Vivevu.Rules.Puzzle.PazzleItemManage;
using static Vivevu.Rules.Puzzle.PazzleItemManage.ItemId;

namespace Vivevu.Rules.Puzzle;

/// <summary>One item in the bar: a start buff, or one use that waits for its tap.</summary>
public sealed class PazzleItem(PazzleManager stage, ItemId id, int slot)
{
    private const float MetalChangeTime = 1;

    private readonly PazzleItemManage bar = stage.item;

    public ItemId itemId => id;

    public int Slot => slot;

    /// <summary>Uses left: one at the start, however many the player owns.</summary>
    public int itemNum { get; private set; }

    public bool isBuff => id.IsStartBuff;

    /// <summary>A start buff that lasts for the whole play.</summary>
    public bool IsInForce => isBuff && id.Family is not (ItemAddBubble or ItemAddTime);

    public bool IsLoaded => bar.Loaded == this;

    /// <summary>It has been used, and its turns haven't run out.</summary>
    public bool IsCounting { get; private set; }

    /// <summary>The turns that its counter shows, from the end of the first turn on; 0 for none.</summary>
    public int EffectRest { get; private set; }

    /// <summary>A use is left, and it has something to work on now.</summary>
    public bool ItemCanUse => itemNum > 0 && id.Family switch
    {
        ItemSearch => stage.pazzle.Position.Y > Const.defaultArrayPosY,
        ItemReplay => stage.pazzle.CanReplay && IsShotPlain,
        ItemHerbicide => stage.pazzle.GetIvyTotalNum() > 0,
        _ => id.Bubble is null || IsShotPlain,
    };

    /// <summary>Start buffs answer a tap with silence, and so do unused items while a skill holds the shot.</summary>
    public bool playSE => !isBuff && !(itemNum > 0 && (stage.skill.isBubbleChanged || stage.skill.EffectOn));

    private bool IsShotPlain => stage.player.bubble is { isBaseBubble: true } && !stage.skill.EffectOn;

    /// <summary>Uses the item, or takes its bubble back out of the launcher; false if neither is possible.</summary>
    public bool OnClick()
    {
        if (!stage.IsPlayersMove || !(IsLoaded || ItemCanUse))
            return false;

        if (IsLoaded)
            TakeBack();
        else
            stage.clock.Start(IEUseItem());

        return true;
    }

    internal void IEItemAwake()
    {
        itemNum = isBuff ? 0 : 1;
        bar.isChangeUp |= id == ItemChangeUp;
        bar.isMinusOff |= id == ItemMinusOff;
        bar.isHoneycombOff |= id == ItemHoneycombOff;
        bar.isScoreUp |= id == ItemScoreUp;

        if (isBuff)
            bar.ItemUse(this);
    }

    /// <summary>Items of one family share their counter; each that has been used shows it.</summary>
    internal void UpdateUI_EffectRest()
    {
        EffectRest = !IsCounting ? 0 : id.Family == ItemVacuum ? bar.vacuum : bar.timeStop;
        IsCounting = EffectRest > 0;
    }

    internal IEnumerator IEPlayItemEffect() => ItemTimeline.Of(id)?.IEPlay(stage, this) ?? PlayClock.Nothing;

    private IEnumerator IEUseItem()
    {
        bar.isItemUsing = true;
        itemNum--;
        yield return IEPlayItemEffect();

        if (id.Bubble is { } bubble)
        {
            yield return IELoad(bubble);
        }
        else
        {
            yield return IEAct();
            bar.ItemUse(this);
        }

        bar.isItemUsing = false;
    }

    private IEnumerator IELoad(BubbleType bubble)
    {
        stage.player.LoadItemBubble(bubble);
        bar.Loaded = this;

        if (id == ItemMetal)
            yield return MetalChangeTime;
    }

    private void TakeBack()
    {
        stage.player.TakeBackItemBubble();
        bar.Loaded = null;
        itemNum++;
    }

    private IEnumerator IEAct()
    {
        var board = stage.pazzle;

        switch (id.Family)
        {
            case ItemSearch:
                yield return board.IESearch();
                break;

            // A vacuum may have begun or ended since the shot, so the pieces' old locks don't hold.
            case ItemReplay:
                yield return board.IEReplay();
                yield return board.IECheckCloudLock();
                stage.Sound("ST_BUBBLE");
                break;

            case ItemTimeStop:
                bar.timeStop += id.Amount;
                IsCounting = true;
                break;

            case ItemVacuum:
                yield return stage.sky.IESetCloudOff();
                yield return board.IECheckCloudLock();
                bar.vacuum += id.Amount;
                IsCounting = true;
                break;

            case ItemHerbicide:
                yield return board.IEIvyBreak(id.Amount);
                break;
        }
    }
}
