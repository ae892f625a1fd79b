using Vivevu.Engine;
using Vivevu.Puzzle.Tutorials;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Header;

/// <summary>The bar over a stage: its number, limit, score and goal, and the pause button.</summary>
public sealed class StageHeader : Node
{
    private readonly Label stageNum;

    public StageHeader(PazzleManager play, Action pause)
    {
        Anchor = Corner.Top;
        Children =
        [
            new Sprite("bar_top") { Pivot = Corner.Top, Size = new(750, 124) },
            stageNum = new Label("", TextStyles.Note.In(Color.White)) { Pivot = Corner.Left, Position = new(-218, -47) },
            Gauge = new PazzleScoreGauge(play) { Position = new(11, -92) },
            Dial = new LimitDial(play.rule) { Position = new(-300, -75) },
            Goal = new GoalSign(play) { Position = new(-218, -53) },
            new IconButton("icon_pause", pause)
            {
                Name = "pause",
                Position = new(315, -64),
                AnswersBack = true,
                IsEnabled = PazzleTutorial.instance is null,
            },
        ];

        // The goal stays inside the bar, where it hides no bubble; the stage's number makes room for it.
        if (Goal.IsActive)
            (stageNum.Position, stageNum.Scale) = (new Vector2(-190, -19), new Vector2(0.9f));
    }

    public PazzleScoreGauge Gauge { get; }

    public LimitDial Dial { get; }

    public GoalSign Goal { get; }

    public void ShowStage(int number) => stageNum.Text = $"ステージ {number}";
}
