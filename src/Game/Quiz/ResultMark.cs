/*
 * Shows the verdict as picture, words and sound, and plays its entrance in a single tween. Show
 * returns that tween so that QuizManager can bring up the next button when it has ended;
 * AnswerButton takes its picture from PictureOf too, so both marks match.
 */
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Quiz;

/// <summary>The verdict beside the host: a ring that shines, or a cross that shakes its head.</summary>
public sealed class ResultMark : Node
{
    private const float Time = 0.6f;

    private readonly Sprite rays;
    private readonly Sprite mark;
    private readonly Label words;

    public ResultMark()
    {
        IsActive = false;

        Children =
        [
            rays = new LightRays(520) { IsLight = true },
            mark = new Sprite { Size = new(200) },
            words = new Label("", TextStyles.Title) { Position = new(0, -126) },
        ];
    }

    public static string PictureOf(bool isRight) => isRight ? "quiz_right" : "quiz_wrong";

    public Tween Show(bool isRight)
    {
        (IsActive, rays.IsActive, Scale) = (true, isRight, Vector2.Zero);
        (mark.Source, words.Text) = (PictureOf(isRight), isRight ? "せいかい！" : "ざんねん…");

        SoundManager.PlaySe(isRight ? SE_PACK00.Cue.ALL_LVUP : SE_PACK00.Cue.ALL_FAIL);

        return this.Change(Time, share =>
        {
            // Full size is reached at half the time, 0.3 seconds in.
            Scale = new(Ease.OutBack(Math.Min(share * 2, 1)));
            // Three swings of at most 16 degrees die away to zero, so the cross ends upright.
            mark.Rotation = isRight ? 0 : 16 * MathF.Sin(share * 3 * MathF.Tau) * (1 - share);
        }, Ease.Linear);
    }
}
