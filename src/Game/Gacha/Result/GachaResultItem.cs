/*
 * Shows one prize as either a unit or an item. Setup chooses between the two cells and shrinks
 * their common parent to nothing; IEPlayEffect, started by the result menu with a delay for each
 * place, then scales it up with rays, shine and sound. The same object serves later draws, so both
 * methods set every state again, even when it is the plain one.
 */
using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>One prize of the result. It pops up in its turn and shines now and then; a five-star unit stands in rays.</summary>
public sealed class GachaResultItem : Node
{
    private const float CellSize = 160;
    private const float RareScale = 1.075f;

    private readonly Node rtBase;
    private readonly UnitCell unit;
    private readonly ItemCell item;
    private readonly MotionPlayer shine;
    private readonly MotionPlayer rare;
    private bool isPlayEffect;

    public GachaResultItem()
    {
        IsTouchable = false;
        Children =
        [
            rare = new MotionPlayer(LastingMotions.Find("gacha_rare")),
            rtBase = new Node { Children = [unit = new UnitCell(CellSize), item = new ItemCell(new(CellSize), hasName: true)] },
            shine = new MotionPlayer(LastingMotions.Find("gacha_shine")),
        ];
    }

    /// <summary>Fills the cell, which stays unseen until <see cref="IEPlayEffect"/>.</summary>
    public void Setup(GachaPrize prize)
    {
        // Kept for IEPlayEffect, where it decides both the final scale, 1.075 instead of 1, and
        // the rays.
        isPlayEffect = prize.Rarity >= GachaPrize.TopRarity;
        (unit.IsActive, item.IsActive) = (prize.Unit is not null, prize.Unit is null);
        // Hides the prize without making the cell inactive, as the grid and the menu pass over
        // inactive cells.
        rtBase.Scale = Vector2.Zero;

        if (prize.Unit is { } master)
        {
            unit.Show(prize.Id, master.CharacterName);
            unit.Marks.Flag = prize.IsNew ? UnitFlag.FirstTime : UnitFlag.None;
        }
        else
        {
            item.Show(prize.Type, prize.Id);
            item.Badge.Text = prize.IsNew ? "N" : "";
        }
    }

    public IEnumerator IEPlayEffect(float delay)
    {
        yield return Wait.Seconds(delay);

        rtBase.ScaleTo(isPlayEffect ? RareScale : 1, 0.3f, Ease.OutBack);
        // The "disable" motion is needed because a reused cell may still show the rays of an
        // earlier prize.
        rare.Play(isPlayEffect ? "play" : "disable");
        PlayEffectOnce();
        SoundManager.PlaySe(SE_PACK00.Cue.SK_ATTACH);
    }

    /// <summary>
    /// Called once at the reveal and then by the result menu's loop for all active cells together.
    /// </summary>
    public void PlayEffectOnce() => shine.Play("play");
}
