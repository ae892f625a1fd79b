using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Play;

/// <summary>The end of a won play: the rest is counted into the score, and everybody cheers.</summary>
public sealed partial class PazzleView
{
    private const int LongestCount = 40;

    public IEnumerator IECountRest(int rest)
    {
        effects.Play("eff_stage_clear", new Vector2(0, 330));
        yield return 0.5f;

        // Many seconds count as quickly as a few shots.
        var step = 1 + (rest / LongestCount);

        for (var left = rest; left > 0; left -= step)
        {
            dial.Counting = left;
            sound.Play("ST_POINT");
            yield return 0.03f;
        }

        dial.Counting = 0;
        yield return 0.4f;
    }

    public IEnumerator IECountScore()
    {
        yield return 1f;
    }

    public IEnumerator IEGameClear(PazzleManager play)
    {
        SoundManager.PlayBgm(BGM_PACK00.Cue.BGM18_ST_CLEAR);
        sound.Play("ST_APP");
        OnVoice(41 + play.random.Next(2));
        OnFigure(FigureMove.Clear);
        effects.Play("eff_stage_clear_1", Vector2.Zero);
        effects.Play("eff_stage_clear_2", Vector2.Zero);
        yield return 2f;

        if (Cheered is { } next)
            yield return next();
    }

    public void AskContinue(PazzleManager play)
    {
        if (ContinueAsked is { } ask)
            ask();
        else
            play.GiveUp();
    }

    public void OnTurnLog() => TurnEnded?.Invoke();

    public void OnEnd(PazzleManager play)
    {
        if (!play.isClear)
            play.clock.Start(IEGameOver());
    }

    private IEnumerator IEGameOver()
    {
        OnFigure(FigureMove.Gameover);
        SoundManager.PlayBgm(BGM_PACK00.Cue.BGM57_OVER02);
        OnVoice(43);
        yield return 2f;
        Lost?.Invoke();
    }
}
