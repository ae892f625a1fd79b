/*
 * Picks and plays the effect of a special bubble once it has landed. IEAct chooses by the shot's
 * type and the struck piece and returns one enumerator, which the caller must run for anything
 * further to happen. The effects defined here take their cells from SpecialRange and spend the
 * shot before they touch the pieces around it. They finish through area.IEClose, or board.IESettle
 * for ice, so that the board comes to rest after the changes.
 */
using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>What the bubbles of skills and items do where they land.</summary>
internal sealed class SpecialShots(PazzleManager stage)
{
    private const float FuseTime = 0.1f;
    private const float ShowTime = 0.2f;
    private const float BeamTime = 0.3f;
    private const float QuakeTime = 1.5f;

    private readonly PazzleArray board = stage.pazzle;
    private readonly AreaEffects area = new(stage.pazzle, stage);
    private readonly IItemScene items = stage.item.scene;

    /// <summary>
    /// Not an iterator itself: the choice and the OnQuake call happen during the call, while the
    /// effects written as iterators below start with the first MoveNext.
    /// </summary>
    public IEnumerator IEAct(PazzleBubble shot, PazzleBubble? hit)
    {
        // The order of the cases matters. The open ranges at the end would also catch types named
        // above them, such as Skill_BackLight, and Skill_Change must be tested before the lower
        // Skill_BreakUp.
        var effect = (shot.Type, hit) switch
        {
            (BubbleType.Skill_Bomb, _) => IEBomb(shot, level: 3),
            (BubbleType.Skill_Bomb_Middle, _) => IEBomb(shot, level: 2),
            (BubbleType.Skill_Bomb_Mini, _) => IEBomb(shot, level: 1),
            (BubbleType.Skill_Earthquake, _) => IEEarthquake(shot),
            (BubbleType.Skill_Unlimited, { }) => IEUnlimited(shot, hit),
            (BubbleType.Skill_Ice, { }) => IEIce(hit),
            (BubbleType.Skill_Fire, { }) => IEFire(hit),
            (BubbleType.Skill_BackLight, { }) => IEBackLight(hit),
            ( >= BubbleType.Skill_Change, { }) => new BoardSkills(stage).IESkillChange(shot, hit),
            ( >= BubbleType.Skill_BreakUp, { }) => new BoardSkills(stage).IESkillBreak(shot, hit),
            _ => null,
        };

        // Reached when the type has no effect here, or when it needs a struck piece and hit is
        // null. The shot then just breaks, without OnQuake.
        if (effect is null)
            return board.IEBreakShot();

        stage.skill.scene.OnQuake();
        return effect;
    }

    /// <summary>
    /// The levels 3, 2 and 1 repeat the disc sizes in SpecialRange, which the automatic player
    /// reads, so the two sets must change together.
    /// </summary>
    private IEnumerator IEBomb(PazzleBubble shot, int level) => area.IEBomb(shot.posX, shot.posY, stage.player.isSkillBubble, level);

    /// <summary>Three to six pieces near the shot come loose. Gimmicks fall like any other, without going off.</summary>
    private IEnumerator IEEarthquake(PazzleBubble shot)
    {
        shot.SetSpriteOff();

        if (items.ShowItemEffect(shot.Type, shot.FieldPosition))
        {
            yield return QuakeTime;
            items.HideItemEffect();
        }

        // Range reads shot.pos after this call, so spending the shot must leave its position set.
        board.SpendShot(BreakEffect.Bomb);
        var loose = Range(BubbleType.Skill_Earthquake, shot).Select(cell => board[cell]).OfType<PazzleBubble>()
            .Where(AreaEffects.Reaches).ToArray();

        // Shuffling makes Take a random pick. Next(3, 7) gives 3 to 6, and a shorter list is used
        // up whole. The board check runs after Take, just before each piece's turn, so a piece
        // that has already gone still uses up its place.
        stage.random.Shuffle(loose);

        // A balloon can't fall in parts, so it bursts, and other parts of it may be in the list.
        foreach (var piece in loose.Take(stage.random.Next(3, 7)).Where(piece => board[piece.pos!.Value] == piece))
        {
            if (piece.isChainLock)
                board.OpenKeyhole(piece);
            else if (piece.isBalloon || piece.isBalloonMain)
                board.Break(piece);
            else
                board.Drop(piece);
        }

        yield return area.IEClose([]);
    }

    private IEnumerator IEFire(PazzleBubble hit)
    {
        board.SpendShot(BreakEffect.Skill);
        yield return FuseTime;

        if (items.ShowItemEffect(BubbleType.Skill_Fire, hit.FieldPosition with { X = 0 }))
            yield return ShowTime;

        // Strike runs only now, after the waits, and its result goes to IEClose to finish.
        yield return area.IEClose(area.Strike(Range(BubbleType.Skill_Fire, hit), BreakEffect.Bomb));
    }

    private IEnumerator IEBackLight(PazzleBubble hit)
    {
        board.SpendShot(BreakEffect.Bomb);
        var isShown = items.ShowItemEffect(BubbleType.Skill_BackLight, hit.FieldPosition with { Y = Field.BeamMiddle });

        if (isShown)
            yield return BeamTime;

        // The beam runs up and down from the struck piece, so it meets that one twice: an opened keyhole doesn't save it.
        var struck = area.Strike(Range(BubbleType.Skill_BackLight, hit).Append(hit.pos!.Value), BreakEffect.Bomb);

        if (isShown)
        {
            yield return ShowTime;
            items.HideItemEffect();
        }

        yield return area.IEClose(struck);
    }

    /// <summary>Freezes whatever is within reach and neither locked nor a keyhole, even hooks and gears.</summary>
    private IEnumerator IEIce(PazzleBubble hit)
    {
        // Read before the shot is spent and before a struck gimmick goes off, so the picture
        // appears where the piece was hit.
        var place = hit.FieldPosition;
        board.SpendShot(BreakEffect.Skill);
        yield return FuseTime;

        // A struck keyhole, lightning or search piece acts first, because the loop below may turn
        // it to ice. The loop reads the board anew, so cells emptied by this are skipped.
        if (hit is { Lock: false, isChainLock: true })
            yield return board.IEChainLockBreak(hit.posX, hit.posY);
        else if (hit is { Lock: false, Type: BubbleType.Lightning })
            yield return area.IEGimmickLightning(hit.posX, hit.posY);
        else if (hit is { Lock: false, Type: BubbleType.Search })
            board.isSearch = true;

        items.ShowItemEffect(BubbleType.Skill_Ice, place);

        foreach (var cell in Range(BubbleType.Skill_Ice, hit))
        {
            // An empty cell fails the pattern too, so ice only replaces pieces and never fills
            // gaps.
            if (board[cell] is not { Lock: false, isChainLock: false } piece)
                continue;

            // The piece is about to leave the board, so lastHit must not go on pointing to it.
            if (piece == board.lastHit)
                board.lastHit = null;

            board.Replace(piece, (int)BubbleType.Ice, BreakEffect.Own);
        }

        yield return board.IESettle();
    }

    /// <summary>Breaks the shot's neighbours, each with all of its colour that hangs together with it. Keyholes stay shut.</summary>
    private IEnumerator IEUnlimited(PazzleBubble shot, PazzleBubble hit)
    {
        board.SpendShot(BreakEffect.Skill);
        yield return FuseTime;

        if (items.ShowItemEffect(shot.Type, hit.FieldPosition))
            yield return ShowTime;

        var struck = new List<PazzleBubble>();

        foreach (var piece in board.Around(shot.pos!.Value).Where(piece => piece is { Lock: false, isChainLock: false }))
        {
            // Gimmicks are only gathered here and handed to IEClose together after the loop.
            // Coloured pieces go at once with their group, the rest one by one.
            if (AreaEffects.GetGimmickBreakEffectFlag(piece.Type))
                struck.Add(piece);
            else if (piece.color > 0)
                IEUnlimitedConnect(piece);
            else
                yield return board.IEBreak(piece, BreakEffect.Bomb);
        }

        yield return area.IEClose(struck, breaksChains: false);
    }

    /// <summary>
    /// Runs at once in spite of its prefix. The group is complete before the first break, since
    /// breaking changes the neighbours that the search reads.
    /// </summary>
    private void IEUnlimitedConnect(PazzleBubble start)
    {
        // A balloon takes its parts along.
        foreach (var piece in GetUnlimitedConnect(start).Where(piece => board[piece.pos!.Value] == piece))
            board.Break(piece);
    }

    /// <summary>
    /// The list is its own queue: pieces added at the end are visited later by the same loop. There
    /// is no least size, so a single piece is a group. Clouds and chains keep a neighbour out, but
    /// the start isn't tested for them.
    /// </summary>
    private List<PazzleBubble> GetUnlimitedConnect(PazzleBubble start)
    {
        List<PazzleBubble> found = [start];

        for (var i = 0; i < found.Count; i++)
        {
            found.AddRange(board.Around(found[i].pos!.Value).Where(piece => piece.color == start.color
                && piece is { lock_Cloud: false, isChain: false, lock_chain: false } && !found.Contains(piece)).ToList());
        }

        return found;
    }

    private List<Point> Range(BubbleType shot, PazzleBubble centre) => SpecialRange.Of(stage, shot, centre.pos!.Value);
}
