using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The two signs on a mission tree: a balloon at the nearest prize that waits, and how far the next mission has come.</summary>
internal sealed class UnitMissionTreeSigns : Node
{
    private const float BalloonScale = 0.76f;

    // From the tree's middle, so that the balloon of an outer prize stays on the screen.
    private const float BalloonReach = 268;

    private readonly Balloon balloon;
    private readonly Node nextSign;
    private readonly Label goal;
    private readonly Label progress;

    public UnitMissionTreeSigns()
    {
        IsTouchable = false;
        Children =
        [
            nextSign = new Node
            {
                Children =
                [
                    goal = new Label("", TextStyles.NoteOutlined.In(Palette.Gold)) { Size = new(150, 32), Align = Corner.Right },
                    progress = new Label("", TextStyles.NoteOutlined) { Position = new(0, -28), Size = new(150, 32), Align = Corner.Right },
                ],
            },
            balloon = new Balloon("うけとれます！"),
        ];
    }

    public void Show(UnitBubbleData unit, UnitMissionTreeItem? prize, UnitMissionTreeItem? next)
    {
        balloon.IsActive = prize is not null;
        nextSign.IsActive = next is { frag: MissionTreeFlag.Open };

        if (prize is not null)
            PointAt(prize);

        if (next?.Mission is not { } mission)
            return;

        var lacking = mission.MergedTeams().Find(condition => !condition.IsJudge(new UnitTreeProgress(unit)));
        goal.Text = lacking is null ? "つぎ" : $"つぎ {UnitMissionTexts.Amount(lacking)}".TrimEnd();
        progress.Text = lacking is null ? "そろいました" : UnitMissionTexts.Progress(lacking, unit);

        // Between two rows, where neither a branch nor the figure stands.
        nextSign.Position = next.Position + new Vector2(-126, 84);
    }

    private void PointAt(UnitMissionTreeItem prize)
    {
        // Above the prize it hides neither the tick below nor a text above. The figure stands to the right of the trunk.
        var side = prize.Position.X > 0 ? 1 : -1;

        balloon.Tip = 0.5f - (side * 0.1f);
        balloon.Position = new Vector2(Math.Clamp(prize.Position.X + (side * 60), -BalloonReach, BalloonReach), prize.Position.Y + 92);
        balloon.Scale = Vector2.Zero;
        balloon.ScaleTo(BalloonScale, 0.3f, Ease.OutBack).Delayed(0.3f);
    }
}
