/*
 * Draws the button that leads to the stage map and keeps two endless motions running on it. The
 * constructor builds the button, star, caption and glint once. Enabling starts one coroutine for
 * the star and one for the glint, and disabling puts back the values that these change. The
 * caption stays empty until ShowNext is called.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Home;

/// <summary>The button to the stage map. It glints, and its star spins now and then.</summary>
public sealed class QuestButton : Node
{
    private const float waitTimeMin = 10;
    private const float waitTimeMax = 30;
    private const float GlintPause = 4;

    private readonly GameButton button;
    private readonly Sprite star;
    private readonly Sprite glint;
    private readonly Label next;

    public QuestButton()
    {
        Size = new(450, 132);
        button = Add(new GameButton("ステージ", ButtonTone.Red, Play) { Size = Size });
        button.Label.FontSize = TextStyles.Huge.Size;
        button.Label.Position = new(40, 19);
        star = button.Content.Add(new Sprite("icon_star") { Position = new(-147, 6), Size = new(84, 84) });
        next = button.Content.Add(new Label("", TextStyles.NoteOutlined.In(new(255, 233, 138))) { Position = new(36, -28) });
        button.Content.Add(new ClipFrame
        {
            Size = new(414, 92),
            Position = new(0, 4),
            Children = [glint = new Sprite("soft_light") { Size = new(70, 260), Rotation = -24, IsLight = true, Alpha = 0 }],
        });
    }

    /// <summary>Tells which stage comes next.</summary>
    public void ShowNext()
    {
        var stage = UserData.GetLatestStageProgress();
        // A stage that the table lacks means that no further one is left, so the text says that
        // every light is lit.
        next.Text = LoadedTables.Stage.dataStage.ContainsKey(stage) ? $"つぎは ステージ {stage}" : "ぜんぶの 灯が ともりました";
    }

    protected override void OnEnabled()
    {
        Run(QuestImageCharaLot());
        Run(Glint());
    }

    protected override void OnDisabled()
    {
        // Disabling can catch a spin or a glint half-way.
        star.Rotation = 0;
        star.Scale = Vector2.One;
        glint.Alpha = 0;
    }

    private static void Play() => StaticFunctions.NextMainScene(SceneName.Quest);

    /// <summary>The star spins at times drawn by lot.</summary>
    private IEnumerator QuestImageCharaLot()
    {
        while (true)
        {
            // The draw lies from 0 to just below 1, so 0.5 waits 20 seconds. Each round draws
            // anew.
            yield return Wait.Seconds(MathHelper.Lerp(waitTimeMin, waitTimeMax, World!.LookRandom.NextSingle()));
            star.Swell(by: 0.25f, seconds: 0.9f, Ease.Linear);
            yield return star.TurnTo(360, 0.9f, Ease.InOutBack);
            // A full turn looks the same as none, but from 360 the next turn to 360 would have no
            // way to go.
            star.Rotation = 0;
        }
    }

    private IEnumerator Glint()
    {
        while (true)
        {
            yield return Wait.Seconds(GlintPause);
            yield return glint.Change(0.7f, share =>
            {
                // The frame ends at 207 on either side, so the glint starts and ends beyond it.
                glint.Position = new Vector2(MathHelper.Lerp(-260, 260, share), 0);
                glint.Alpha = 0.7f * Ease.Wave(share);
            }, Ease.InOutSine);
        }
    }
}
