/*
 * Carries out the skills that break bubbles or recolour them. IEAct serves the kinds that draw
 * their pieces by chance and closes the skill itself, since no shot is fired; IESkillBreak and
 * IESkillChange serve a special bubble that has struck a piece, and work on the cells that
 * SpecialRange gives for it. The paths share the tests for which pieces may be touched, and after
 * breaking they let the board settle before going on.
 */
using System.Collections;
using static Vivevu.Rules.Puzzle.PazzleSkillManager;

namespace Vivevu.Rules.Puzzle;

/// <summary>Skills that break bubbles or give them the partner's colour: all over the board, or where their bubble strikes.</summary>
internal sealed class BoardSkills(PazzleManager stage)
{
    private const float LineTime = 0.5f;

    private readonly PazzleArray board = stage.pazzle;
    private readonly PazzleSkillManager skill = stage.skill;
    private readonly SkillType kind = stage.player.skillId;

    /// <summary>The kinds that pick their bubbles by chance.</summary>
    public IEnumerator IEAct()
    {
        // Nothing is broken here, so nothing can fall and the closing steps of IEClose are left
        // out, except for the reload.
        if (kind == SkillType.ChangeBubble_Random)
        {
            ChangeSome();
            stage.player.Reload();
            yield break;
        }

        // The slots count from 1 but bubbleId from 0: a partner in slot 3 gives 2. If no slot
        // matches, FirstOrDefault gives 0 and own becomes -1.
        var own = Enumerable.Range(1, 4).FirstOrDefault(color => stage.BaseUnit(color)?.CharacterId == stage.unit.CharacterId) - 1;
        var broken = Draw(piece => IsBreakable(piece) && (kind != SkillType.BreakBubble_SkillChara || piece.bubbleId == own));

        // With nothing to break the skill ends at once, but the kind that also changes bubbles
        // still has its second half to do.
        if (broken.Count == 0 && kind != SkillType.ChangeBreakBubble_Random)
            yield break;

        foreach (var piece in broken)
            board.Break(piece, BreakEffect.Skill);

        // Must come before ChangeSome, so that the second draw sees only what is left after the
        // fall.
        yield return board.IESettle();

        if (kind == SkillType.ChangeBreakBubble_Random)
            ChangeSome();

        yield return IEClose();
    }

    /// <summary>A line bubble has struck a piece.</summary>
    public IEnumerator IESkillBreak(PazzleBubble shot, PazzleBubble hit)
    {
        // The range and the place are taken from the struck piece before the shot is spent and the
        // effects are waited for. The piece must still have a position.
        var cells = SpecialRange.Of(stage, shot.Type, hit.pos!.Value);
        var place = hit.FieldPosition;
        // Relies on the order of BubbleType: Skill_BreakLeft and all after it count as row
        // bubbles.
        var isRow = shot.Type >= BubbleType.Skill_BreakLeft;
        board.SpendShot(BreakEffect.Bomb);

        if (shot.Type == BubbleType.Skill_BreakRight)
        {
            skill.scene.Play(SkillEffect.Main, place);
            skill.scene.Play(SkillEffect.Sub, place);
        }
        else
        {
            yield return skill.IEPlayObjEffect(place);

            if (isRow)
                yield return skill.IEPlayObjSubEffect(place);
        }

        if (isRow)
            yield return LineTime;

        foreach (var cell in cells)
        {
            // Looked up anew after the waiting, so a cell that is empty by now is passed over.
            if (board[cell] is { } piece && IsBreakable(piece))
                board.Break(piece, stage.player.isSkillBubble ? BreakEffect.Skill : BreakEffect.Bomb);
        }

        if (shot.Type == BubbleType.Skill_BreakLeftRight)
            stage.Sound("SK_SKILL5");

        yield return board.IESettle();

        if (isRow)
            yield return board.IEJudgePosition();
    }

    /// <summary>A change bubble has struck a piece.</summary>
    public IEnumerator IESkillChange(PazzleBubble shot, PazzleBubble hit)
    {
        var cells = SpecialRange.Of(stage, shot.Type, hit.pos!.Value);
        board.SpendShot(BreakEffect.Bomb);
        yield return skill.IEPlayObjEffect(hit.FieldPosition);

        foreach (var cell in cells)
        {
            if (board[cell] is { } piece && IsChangeable(piece))
                board.Replace(piece, stage.player.charaId, BreakEffect.Bomb);
        }
    }

    /// <summary>Skills spare all gimmicks, keyholes, and what is locked.</summary>
    public static bool IsBreakable(PazzleBubble piece) => piece is { Lock: false, isChainLock: false, isTrap: false };

    /// <summary>
    /// Pieces that already have the partner's colour are left out, so none of a draw is spent on
    /// them.
    /// </summary>
    private bool IsChangeable(PazzleBubble piece) => IsBreakable(piece) && piece.bubbleId != stage.player.charaId;

    private void ChangeSome()
    {
        // Draw returns a finished list, so replacing pieces can't disturb the loop. The effects
        // start on the clock side by side, and nobody waits for them here.
        foreach (var piece in Draw(IsChangeable))
            stage.clock.Start(skill.IEPlayObjChangeEffect(board.Replace(piece, stage.player.charaId, BreakEffect.Silent), piece.Type));
    }

    /// <summary>
    /// Shuffles all that suit and takes the first SkillParam0, so no piece comes twice. With 5
    /// asked for and 3 that suit, it returns 3.
    /// </summary>
    private List<PazzleBubble> Draw(Func<PazzleBubble, bool> suits)
    {
        var candidates = board.FromAbove().Where(suits).ToArray();
        stage.random.Shuffle(candidates);
        return [.. candidates.Take(stage.unit.SkillParam0)];
    }

    // No turn follows a skill, so what a turn would do for the next shot is done here.
    private IEnumerator IEClose()
    {
        stage.player.AddBonusScore(isShot: false);
        yield return board.IEIvyMove(wait: true);

        // Judged after the ivy has moved; a won stage gets no repositioning and no new bubble.
        if (board.JudgeClear())
        {
            stage.SetPhase(Phase.GameClear);
            yield break;
        }

        yield return board.IEJudgePosition();
        yield return board.IECheckCloudLock();
        yield return board.IECheckTunnelOut();
        stage.player.JudgeScoreClear();
        stage.player.Reload();
    }
}
