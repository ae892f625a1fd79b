using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Puzzle.Header;
using Vivevu.Puzzle.Tutorials;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Play;

/// <summary>The end of a play: the rest is counted into the score, and everybody cheers if that won it.</summary>
public sealed partial class PazzleView
{
    private const int ApproachSteps = 10;
    private const float ApproachZoom = 1.98f;
    private const int FewestRockets = 6;
    private const int MostRockets = 14;
    private const float RocketsTime = 3.4f;

    private static readonly Vector2 approachGoal = new(150, -270);
    private static readonly Color dimmed = new(150, 140, 190);

    private readonly BonusSign bonus = new() { Position = new(0, 70) };
    private int scoreBeforeBonus;

    public IEnumerator IEClearStart()
    {
        var talk = PazzleTutorial.instance?.Run(PazzleTutorial.IETutorialClearStart());

        while (talk is { IsRunning: true } && !IsUnseen)
            yield return null;
    }

    public IEnumerator IECountRest(int rest, bool isWon)
    {
        effects.Hide("eff_stage_clear_0");
        effects.Hide("eff_bubble_remaining");

        combo.Show(0);
        scoreBeforeBonus = Play.player.score;

        if (isWon)
        {
            shooter.Smile();
            field.Add(new Fireworks(launchPlace, sound.PlayFirework)).Launch(Math.Clamp(rest, FewestRockets, MostRockets), RocketsTime);
        }
        else if (rest == 0)
        {
            // Without fireworks, nothing would be seen meanwhile.
            yield break;
        }

        // From the dial along the gauge.
        signs.Play("eff_stage_clear", signs.ToLocal(Header.Dial.WorldPosition), turn: -90);
        yield return 0.5f;

        // Without a limit nothing is left of it, though it pays as one.
        if (rest > 0 && Play.rule.over != OverType.Trap)
            bonus.ShowRest(Play.rule.over, rest);

        for (var left = rest; left > 0; left--)
        {
            Header.Dial.Counting = left;

            if (left % 2 == rest % 2)
                sound.Play("ST_POINT");

            yield return null;
        }

        Header.Dial.Counting = 0;
        yield return 1f;
    }

    public IEnumerator IECountScore()
    {
        if (Play.player.score > scoreBeforeBonus)
        {
            bonus.CountPoints(
                Play.rule.IsEnough(Play.player.score) ? "クリア ボーナス" : "ボーナス",
                Play.player.score - scoreBeforeBonus, PazzleScoreGauge.FinalCountTime);
        }

        yield return Header.Gauge.IEGameClearEffect(Play.player.score);
        yield return 0.8f;
        bonus.Leave();
        yield return 0.2f;
    }

    public IEnumerator IEGameClear(PazzleManager play)
    {
        SoundManager.PlayBgm(BGM_PACK00.Cue.BGM18_ST_CLEAR);
        sound.Play("ST_APP");
        sound.PlayClearVoice(World!.LookRandom);
        yield return IEApproach();
        yield return 0.5f;
        OnFigure(FigureMove.Clear);
        signs.Play("eff_stage_clear_1", new Vector2(0, 320));
        signs.Play("eff_stage_clear_2", Vector2.Zero);

        if (Cheered is { } next)
            yield return next();
        else
            yield return 2f;
    }

    /// <summary>The last stage of a chapter has a clear effect of its own.</summary>
    public IEnumerator IEChapterClear()
    {
        signs.Hide("eff_stage_clear_1");
        signs.Play("eff_chapter_clear", Vector2.Zero);

        // The zoom has left less sky.
        var fireworks = new Fireworks(launchPlace, sound.PlayFirework) { Position = new(0, 250), Scale = new(0.8f), Order = -1 };
        signs.Add(fireworks).Launch(MostRockets, RocketsTime);
        yield return Wait.Seconds(Motions.Shared.Find("eff_chapter_clear")?.Length ?? 0);
    }

    public void AskContinue(PazzleManager play)
    {
        if (ContinueAsked is { } ask)
            ask();
        else
            play.GiveUp();
    }

    public void AskRetry(PazzleManager play)
    {
        if (RetryAsked is { } ask)
            ask();
        else
            play.SetPhase(Phase._Max);
    }

    public void OnTurnLog() => TurnEnded?.Invoke();

    public void OnEnd(PazzleManager play)
    {
        if (play.isClear)
            Left?.Invoke();
        else
            play.clock.Start(IEGameOver());
    }

    // The camera zooms in on the partner's figure.
    private IEnumerator IEApproach()
    {
        launcher.IsActive = Footer.IsActive = false;

        // What is left on the board would hang over the figure's head.
        board.FadeTo(0, 0.1f);

        var rest = new Vector2(0, ScreenMiddle - FieldHeight);

        // The figure steps out of its corner, where the screen's edge would cut it.
        shooter.MoveTo(shooter.Position with { X = approachGoal.X }, 0.3f, Ease.OutCubic);

        for (var step = 1; step <= ApproachSteps; step++)
        {
            var share = Ease.OutCubic((float)step / ApproachSteps);
            var zoom = MathHelper.Lerp(1, ApproachZoom, share);
            var eye = Vector2.Lerp(rest, approachGoal, share);
            field.Scale = background.Scale = new Vector2(zoom);
            field.Position = new Vector2(0, ScreenMiddle) - (eye * zoom);

            // The picture's lower edge stays below the screen's.
            background.Position = Vector2.Min((rest - eye) * zoom, new Vector2(ScreenMiddle * (zoom - 1)));
            yield return 0.01f;
        }
    }

    // The background dims, and the figure sits down.
    private IEnumerator IEGameOver()
    {
        OnFigure(FigureMove.Gameover);
        sound.PlayDefeat();
        background.TintTo(dimmed, 0.6f);
        board.FadeTo(0.5f, 0.6f);
        Add(new StageCaption("ざんねん…") { Position = new(0, 120) }).Drop();
        yield return 2f;
        Left?.Invoke();
    }
}
