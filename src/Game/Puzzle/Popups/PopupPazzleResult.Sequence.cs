using System.Collections;
using System.Globalization;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>The order in which the result is told. A tap hurries the step that runs, the main button all of them.</summary>
public sealed partial class PopupPazzleResult
{
    private const float StarStep = 0.05f;
    private const float LastLook = 1;

    private IEnumerator IEGameResult()
    {
        var score = Stage.score;
        tScore.Text = Grouped(score);

        if (HasStars)
            ShowHighScore();
        else
            yield return IEPointRate(score);

        bSkip = false;

        if (HasStars)
            yield return IEStars();

        bSkip = false;

        if (!unitGrowth.IsAtCap)
        {
            yield return unitGrowth.Climb(() => bAllSkip);
            yield return IELastLook();
        }

        bSkip = false;
        Run(rankGrowth.Climb(() => bAllSkip));
        yield return IEDrops();

        bRetry.IsEnabled = true;
        isFinish = true;
    }

    private void ShowHighScore()
    {
        iHighScore.IsActive = Stage.IsHighScore;

        if (iHighScore.IsActive)
            iHighScore.Swell(by: 0.3f, seconds: 0.35f);
    }

    private IEnumerator IEPointRate(int score)
    {
        var rate = DeliveryDataManager.instance?.GetClearLoopPointRate() ?? 1;

        if (rate <= 1)
            yield break;

        yield return Wait.Seconds(0.5f);
        SoundManager.PlaySe(SE_PACK01.Cue.ADV_WHIP);
        pointRate.Text = rate.ToString(CultureInfo.InvariantCulture) + "倍";
        pointRate.IsActive = true;
        yield return Wait.Seconds(0.5f);
        tScore.Text = Grouped(EventRules.Points(score, rate));
        SoundManager.PlaySe(SE_PACK00.Cue.UI_KAKU3);
    }

    private IEnumerator IEStars()
    {
        var scorelevel = Stage.Play.ClearLevel;

        foreach (var star in clearLevel.Take(scorelevel))
        {
            while (star.Share < 1)
            {
                star.Share = Math.Min(1, star.Share + StarStep);

                if (!IsHurried)
                    yield return Wait.Seconds(0.01f);
            }

            SoundManager.PlaySe(SE_PACK00.Cue.ST_SCORE);
            star.Shine();
        }

        var board = Stage.Play.order.Stage;
        hint.Text = scorelevel switch
        {
            1 => $"あと {Grouped(board.scoreS2 - Stage.score)}点で ★2でした",
            2 => $"あと {Grouped(board.scoreS3 - Stage.score)}点で ★3でした",
            _ => "★3つ！ おみごとです",
        };
    }

    private IEnumerator IEDrops()
    {
        foreach (var drop in result.ShownDrops)
        {
            if (!IsHurried)
            {
                yield return drops.Present(drop, () => IsHurried);
                bSkip = false;
            }

            var slot = drops.Put(drop);
            yield return Wait.Seconds(0.05f);

            if (slot.IsCard)
            {
                yield return Wait.Seconds(0.2f);
                slot.ShowName();
            }
        }
    }

    private IEnumerator IELastLook()
    {
        for (var waited = 0f; waited < LastLook && !IsHurried; waited += GameTime.Step)
            yield return null;
    }

    private static string Grouped(int points) => points.ToString("#,0", CultureInfo.InvariantCulture);
}
