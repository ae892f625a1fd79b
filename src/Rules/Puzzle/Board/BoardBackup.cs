using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>A play as it was before its last shot: every piece with all that it counts, chains, vines, clouds, queue and score.</summary>
internal sealed class BoardBackup
{
    private readonly PazzleManager stage;
    private readonly List<PazzleBubble> pieces;
    private readonly List<PazzleChainMain> chains;
    private readonly List<(PazzleIvy Ivy, float Back)> ivies;
    private readonly PazzleCloud?[][] clouds;
    private readonly int score;
    private readonly int scoreClear;
    private readonly int snakeNum;
    private int rest;

    public BoardBackup(PazzleManager stage)
    {
        this.stage = stage;
        pieces = [.. stage.pazzle.FromAbove().Select(piece => piece.Copy())];
        chains = [.. stage.pazzle.listChains];
        ivies = [.. stage.pazzle.listIvys.Select(ivy => (ivy, ivy.Back))];
        clouds = stage.sky.CopyPlaces();
        score = stage.player.score;
        rest = stage.rule.bubbleRest;
        scoreClear = stage.rule.scoreClear;
        snakeNum = stage.rule.snakeNum;
        stage.player.BubbleBackup();
        stage.player.BubbleBreakCountBackup();
    }

    /// <summary>Shots won since the last one was thrown stay through an undo.</summary>
    public void KeepShots(int shots) => rest += shots;

    /// <summary>Puts everything back. The copies themselves go onto the board, so this works once.</summary>
    public IEnumerator IEReplay()
    {
        var board = stage.pazzle;

        foreach (var piece in board.FromAbove().ToArray())
        {
            board.Empty(piece);
            piece.Vanish();
        }

        foreach (var piece in pieces)
        {
            stage.scene.OnCreated(piece);
            board.SetBubble(piece, piece.posX, piece.posY, isLastSet: false);
        }

        board.SetCovers(chains, ivies);
        stage.sky.SetPlaces(clouds);
        board.lastSet = board.lastHit = null;
        board.SetBalloonCenter();
        yield return board.IEJudgePosition();

        stage.rule.scoreClear = scoreClear;
        stage.rule.snakeNum = snakeNum;
        stage.rule.AddBubbleRest(rest - stage.rule.bubbleRest, reload: false);
        stage.player.ScoreReplay(score);
        stage.player.ReplayCombo();
        stage.player.BubbleBreakCountReplay();
        stage.player.ReplayBubble();
    }
}
