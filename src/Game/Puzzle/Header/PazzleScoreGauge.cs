using System.Collections;
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Header;

/// <summary>The score against its three marks. A star stands at each mark and lights up when the score reaches it.</summary>
public sealed class PazzleScoreGauge : Node
{
    public const float FinalCountTime = 1.5f;

    private const float Width = 452;
    private const float CountTime = 0.6f;

    private readonly PazzleManager play;
    private readonly GaugeFilling fill;
    private readonly Label number;
    private readonly GaugeStar[] stars;
    private float shown;
    private bool isCounting;

    public PazzleScoreGauge(PazzleManager play)
    {
        this.play = play;
        Size = new(Width, 26);
        Children =
        [
            new Sprite("gauge_bed") { FillsParent = true },
            fill = new GaugeFilling("gold"),
            new Label("スコア", TextStyles.Small.In(new(255, 223, 138))) { Position = new(40, 45) },
            number = new Label("000000", TextStyles.Title)
            {
                Position = new(Width / 2 + 16, 49),
                Pivot = Corner.Right,
                Weight = FontWeight.Black,
            },
        ];

        var data = play.order.Stage;
        stars = [new(data.scoreS1, bar: null), new(data.scoreS2, bar: null), new(data.scoreS3, fill)];
        SetLinePosition();
    }

    // A stage without marks still has a bar that fills.
    private int Full => play.order.Stage.scoreS3 >= 1 ? play.order.Stage.scoreS3 : 5000;

    /// <summary>Counts up to the final score, on the play's clock. The stars that it passes light up afterwards.</summary>
    public IEnumerator IEGameClearEffect(int finalScore)
    {
        var from = shown;
        isCounting = true;

        for (var time = 0f; time < FinalCountTime; time += PlayClock.Step)
        {
            Show(MathHelper.Lerp(from, finalScore, time / FinalCountTime));
            yield return null;
        }

        isCounting = false;
        Show(finalScore);
    }

    public override void Update(float seconds)
    {
        if (isCounting)
            return;

        if (shown < play.player.scoreGauge)
            UpdateGauge(seconds);
        else if (shown > play.player.scoreGauge)
            ReplayGauge();
    }

    private void SetLinePosition()
    {
        foreach (var star in stars)
            Add(star).Position = new(Width * (Math.Min((float)star.Score / Full, 1) - 0.5f), 0);
    }

    // Runs after the score, faster the farther it is behind.
    private void UpdateGauge(float seconds)
    {
        var goal = play.player.scoreGauge;
        var step = Math.Max(5, (goal - shown) / CountTime * 3 * seconds);
        Show(Math.Min(goal, shown + step));
    }

    // An undo takes its points and stars back at once.
    private void ReplayGauge() => Show(play.player.scoreGauge);

    private void Show(float points)
    {
        shown = points;
        number.Text = ((int)shown).ToString("D6");
        fill.Show(shown / Full);

        if (isCounting)
            return;

        foreach (var star in stars)
            star.IsLit = shown >= star.Score;
    }
}
