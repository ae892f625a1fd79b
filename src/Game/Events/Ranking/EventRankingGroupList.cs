/*
 * Lays out a fixed set of residents as covered cards and uncovers them in turn, with an effect and
 * a sound for each. The reveal starts by itself in OnStarted; the skip button only sets a flag
 * that the running coroutine reads. When all cards are open, the next button takes the place of
 * skip, and pressing it raises Next, which the owner must have set for anything to follow.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>Reveals, one by one, the residents against whom the player competes.</summary>
[Template("Prefab/Event/EventGroupList")]
public sealed class EventRankingGroupList : Node
{
    private const string Effect = "eff_skill_ballchange_a";
    private const int Columns = 4;

    /// <summary>
    /// Unit ids, in the order in which the cards are placed and opened.
    /// </summary>
    private static readonly int[] memberUnits = [1, 6, 11, 15, 23, 27, 31, 37, 44, 51, 56, 59];

    private readonly EventGroupUserFrame[] memberList;
    private readonly EffectPlayers effectObj;
    private readonly GameButton skip;
    private readonly GameButton buttonNext;
    /// <summary>
    /// Set once and not cleared, so that a skip holds for all the members still covered.
    /// </summary>
    private bool isSkip;

    public EventRankingGroupList()
    {
        Fill();
        Add(new Backdrop("bg_popup_event_rewerd") { CatchesTouch = true });
        Add(new PopupTitleBer("きみの グループ") { Position = new(0, 480) });
        // Centres four columns around x = 0 and fills them row by row. Index 5 is column 1 of row
        // 1: x = (1 - 1.5) * 176 = -88 and y = 270 - 226 = 44. The integer division has to come
        // before the multiplication for this to hold.
        memberList = [.. memberUnits.Select((unit, i)
            => Add(new EventGroupUserFrame(unit) { Position = new(((i % Columns) - 1.5f) * 176, 270 - (i / Columns * 226)) }))];
        effectObj = Add(new EffectPlayers());
        skip = Add(new GameButton("スキップ", ButtonTone.Cream, OnClickSkip) { Position = new(0, -440) });
        buttonNext = Add(new GameButton("つぎへ", ButtonTone.Red, OnClickNextButton) { Position = skip.Position, Size = new(400, 120) });
        buttonNext.IsActive = false;
    }

    /// <summary>Raised when the player has seen the group.</summary>
    public Action? Next { get; set; }

    public void OnClickSkip() => isSkip = true;

    public void OnClickNextButton() => Next?.Invoke();

    protected override void OnStarted() => Run(IEShowList());

    private IEnumerator IEShowList()
    {
        // The effect must be loaded before the first burst, and the reveal waits for the scene to
        // be shown so that the player doesn't miss its start.
        yield return AssetBundleManager.instance!.IECachAssetBundle(null, AB_Category.Main, Effect);
        yield return SequenceManager.SceneShown;
        yield return Wait.Seconds(0.5f);

        foreach (var member in memberList)
        {
            if (!isSkip)
            {
                effectObj.Burst(Effect, member.Position, size: 2);
                SoundManager.PlaySe(SE_PACK00.Cue.ALL_TAP);
                yield return Wait.Seconds(0.5f);
            }

            // The flag is read again here, after the pause above. A skip pressed during that half
            // second therefore opens this very member at once, and the rest follow without effect
            // or sound.
            yield return member.IEMaskOff(isSkip);
        }

        (skip.IsActive, buttonNext.IsActive) = (false, true);
    }
}
