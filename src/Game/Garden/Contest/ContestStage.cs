/*
 * Plays the contest's judging as one timed sequence. Show must come first: it switches the stage
 * on, hides what an earlier run left visible, and picks the plant's voice for later. IEJudge then
 * walks the judge through three rounds, lets the plant sing, and hands over to ContestAnimation
 * for the rosette before the comment is shown and spoken. It ends only when the close button's own
 * handler has switched that button off, and leaves the stage itself active.
 */
using System.Collections;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The judging: the judge looks the plant over from all sides, a drum rolls, and the rosette comes down.</summary>
public sealed class ContestStage : Node
{
    /// <summary>
    /// Serves both as the figure to draw and as the speaker of the spoken comment.
    /// </summary>
    public const int Judge = 1;

    private const int voiceIdMin = 45;
    /// <summary>
    /// The height at which the plant stands, from the lower edge. Carpet, judge, light and balloon
    /// are all placed relative to it, so they move together when it changes.
    /// </summary>
    private const float Floor = 400;

    /// <summary>
    /// Where the judge stops and what he says there. The sign of X also decides which lower corner
    /// of the balloon its point sits at.
    /// </summary>
    private static readonly (float X, string Words)[] rounds = [(-250, "大きさは…"), (232, "ツヤと 色は…"), (215, "ひと声 どうぞ！")];

    /// <summary>
    /// Indexed by ContestRank.Group, which runs from 0 to 5, so a further group needs a further
    /// colour here.
    /// </summary>
    private static readonly Color[] spriteContestLight =
        [new(255, 190, 255), Palette.Gold, new(255, 150, 120), new(150, 200, 255), new(150, 240, 190), Palette.Cream];

    private readonly Sprite spotlight;
    private readonly PlantFigure plant;
    private readonly Figure judge;
    private readonly BalloonText txtContest;
    private readonly Sprite dajinbi;
    private readonly Sprite dajinbi2;
    private readonly Label letters;
    private readonly EffectPlayers objAwardEffect;
    private readonly GameButton objContestClose;
    private int voice;

    public ContestStage()
    {
        ShippedPictures.Use("skin_sd_0001_0001", "goldfish_award");
        Fill();
        (IsActive, CatchesTouch) = (false, true);

        Children =
        [
            new Backdrop("bg_adv_yagura"),
            new Panel { FillsParent = true, Tint = Palette.Night * 0.5f },
            spotlight = new Sprite("soft_light")
            {
                Anchor = Corner.Bottom,
                Size = new(900, 1100),
                Tint = Palette.Gold * 0.6f,
                IsLight = true,
            },
            // The carpet runs past both edges, so that the judge walks on it and not over the stalls behind.
            new Sprite("panel_red") { Anchor = Corner.Bottom, Position = new(0, Floor - 80), Size = new(900, 250) },
            plant = new PlantFigure { Anchor = Corner.Bottom, Position = new(0, Floor) },
            judge = new Figure(Judge) { Anchor = Corner.Bottom, Scale = new(0.62f) },
            new Label("金魚草コンテスト", TextStyles.Title) { Anchor = Corner.Top, Position = new(0, -80) },
            dajinbi2 = new LightRays(620) { Anchor = Corner.Top, Position = new(-215, -290), IsLight = true },
            dajinbi = new Sprite { Anchor = Corner.Top, Position = dajinbi2.Position, Rotation = 10 },
            txtContest = new BalloonText(560) { Anchor = Corner.Bottom },
            objAwardEffect = new EffectPlayers(),
            objContestClose = new GameButton("けっかを 見る", ButtonTone.Red, () => objContestClose!.IsActive = false)
            {
                Anchor = Corner.Bottom,
                Position = new(0, 90),
                Size = new(430, 112),
                AnswersBack = true,
            },
        ];

        // Being a child of the rosette, the letters scale, tilt and hide together with it.
        letters = dajinbi.Add(new Label("", TextStyles.Verdict) { Size = new(122, 110) });
    }

    public void Show(TrainingManager.GoldfishParam entered)
    {
        IsActive = true;
        dajinbi.IsActive = dajinbi2.IsActive = objContestClose.IsActive = false;
        plant.Show(entered);
        voice = GoldFishTapVoiceManager.VoicesOf(entered)[0];
        // Needs the plant shown above, since the light is raised by half the height of the plant
        // that is entered.
        spotlight.Position = new(0, Floor + (plant.Height / 2));
        // Starts left of the first stop at -250, so that the first round is a walk in from the
        // side.
        judge.Position = new(-520, Floor - 70);
        txtContest.Close();
    }

    /// <summary>Takes eight seconds up to the comment, and ends when the player asks for the prizes.</summary>
    public IEnumerator IEJudge(ContestRank rank)
    {
        // One index picks both the text and the recording, so the two must stay in the same order.
        // For rank B it is 8, 9 or 10, which plays voice 53, 54 or 55.
        var voiceKey = rank.FirstComment + World!.Random.Next(rank.Comments);
        SoundManager.PlaySe(SE_PACK00.Cue.UI_CNTEST);

        // Each round takes 0.7 + 0.9 = 1.6 seconds, so 4.8 in all. The song and the announcement
        // add 1.9 and ContestAnimation 1.3, which makes the eight seconds up to the comment.
        foreach (var (x, words) in rounds)
        {
            txtContest.Close();
            judge.Hop();
            yield return judge.MoveTo(new(x, Floor - 70), 0.7f, Ease.InOutSine);
            txtContest.Position = new(x, Floor + 230);
            txtContest.Open(words, x < 0 ? BalloonText.Point.BottomLeft : BalloonText.Point.BottomRight);
            yield return Wait.Seconds(0.9f);
        }

        // The last round's balloon, which asks for the song, is still open here and stays in
        // place; only its words change after the song.
        plant.Sing();
        SoundManager.PlayVoice(GoldFishTapVoiceManager.goldFishId, voice);
        yield return Wait.Seconds(0.9f);
        txtContest.Open("けっかは…", BalloonText.Point.BottomRight);
        yield return Wait.Seconds(1);
        txtContest.Close();
        yield return ContestAnimation(rank);

        txtContest.Position = new(60, Floor - 110);
        txtContest.Open(TextTable.Get($"gold_fish_contest_vivevu_msg_{voiceKey}"), BalloonText.Point.TopRight);
        SoundManager.PlayVoice(Judge, voiceIdMin + voiceKey);
        objContestClose.IsActive = true;
        // The button's handler does nothing but switch it off, and that is the signal this wait
        // looks for.
        yield return Wait.While(() => objContestClose.IsActive);
        // The award effect goes on behind the comment until here. It is played for group 0 only,
        // but this call is made for every rank.
        objAwardEffect.Stop("goldfish_award");
    }

    private IEnumerator ContestAnimation(ContestRank rank)
    {
        (dajinbi.IsActive, dajinbi.Source, dajinbi.Scale, letters.Text) = (true, $"goldfish_rank_{rank.Group}", new(3), rank.Letters);
        // The rosette shrinks from three times its size to its own. Waiting for it holds back
        // rays, sound and cheering until it has landed.
        yield return dajinbi.ScaleTo(1, 0.3f, Ease.InCubic);

        (dajinbi2.IsActive, dajinbi2.Tint) = (true, spriteContestLight[rank.Group]);
        // Not waited for, so the bump runs alongside the sound and the cheering. A share of 1
        // gives a scale of 0.8.
        dajinbi.Change(0.5f, share => dajinbi.Scale = new(1 - (0.2f * share)), Ease.Punch);
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_LVUP2);
        plant.Cheer(4);
        judge.Hop();

        if (rank.Group == 0)
            objAwardEffect.Play("goldfish_award", Vector2.Zero);

        yield return Wait.Seconds(1);
    }
}
