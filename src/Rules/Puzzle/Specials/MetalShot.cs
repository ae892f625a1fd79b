using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>What a flying metal bubble does to the pieces on its way: it breaks all but hooks and chains, locked or not.</summary>
internal sealed class MetalShot(PazzleManager stage, ShotPath path)
{
    private readonly PazzleArray board = stage.pazzle;
    private readonly Queue<(PazzleBubble Piece, float Way)> ahead = new(path.Pierced);
    private readonly PazzleMetalTrigger?[] bounces = [.. path.MetalTriggers];
    private readonly List<PlayTask> effects = [];

    public static bool Repels(PazzleBubble piece) => piece.Type == BubbleType.Fulcrum || piece.isChain;

    /// <summary>The shot has come this far.</summary>
    public void Reach(float way)
    {
        while (ahead.TryPeek(out var next) && next.Way <= way)
            effects.Add(stage.clock.Start(IESkillMetal(ahead.Dequeue().Piece)));
    }

    /// <summary>The shot is at the end of one of its straight lines; a keyhole that it strikes there opens.</summary>
    public void Bounce(int line)
    {
        // A hook that throws it back pays like a wall; the ceiling doesn't.
        if (bounces[line] is not null && line < Const.MetalLife)
            stage.player.reflectCount++;

        if (bounces[line]?.target is { isChainLock: true } keyhole)
            effects.Add(stage.clock.Start(board.IEChainLockBreak(keyhole.posX, keyhole.posY)));
    }

    /// <summary>Waits for all that the shot has set off, so that the turn finds a quiet board.</summary>
    public IEnumerator IEEnd()
    {
        Reach(float.MaxValue);

        foreach (var effect in effects)
            yield return effect;
    }

    private IEnumerator IESkillMetal(PazzleBubble piece)
    {
        if (board[piece.pos!.Value] != piece)
            yield break;

        stage.player.CountCombo();
        stage.Sound("ST_STICK");
        board.isSearch |= piece.Type == BubbleType.Search;
        yield return piece.Type == BubbleType.Lightning ? board.IEGimmickLightning(piece.posX, piece.posY) : board.IEBreak(piece);
    }
}
