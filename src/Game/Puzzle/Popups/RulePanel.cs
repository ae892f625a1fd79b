using System.Globalization;
using Vivevu.Engine;
using Vivevu.Looks;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Popups;

/// <summary>One goal within one limit, as picture and words.</summary>
public sealed class RulePanel : Node
{
    private readonly ClearType clear;
    private readonly OverType over;
    private readonly Label limit;
    private readonly Label goal;

    public RulePanel(ClearType clear, OverType over)
    {
        (this.clear, this.over) = (clear, over);
        FillsParent = true;
        Children =
        [
            new Sprite("round")
            {
                Position = new(-226, -6),
                Size = new(136),
                Children =
                [
                    new Label(over == OverType.TimeLimit ? "時間" : "手玉", 22) { Position = new(0, 28), Tint = Palette.Plum },
                    limit = new Label("", 50) { Position = new(0, -10), Weight = FontWeight.Black, Tint = Palette.Red },
                ],
            },
            new Sprite(clear switch
            {
                ClearType.Score => "icon_star",
                ClearType.Rescue => "piece_help_box",
                _ => "bubble_color_0001",
            })
            {
                Position = new(66, 58),
                Size = new(104),
            },
            goal = new Label("", 29) { Position = new(66, -64), Size = new(410, 110), Tint = Palette.Plum },
        ];
    }

    /// <summary>Shows itself where the stage has this goal and this limit.</summary>
    public void ShowIf(PazzleRule? rule)
    {
        IsActive = rule?.clear == clear && rule.over == over;

        if (!IsActive)
            return;

        limit.Text = (over == OverType.TimeLimit ? rule!.timeLimit_int : rule!.bubbleRest).ToString(CultureInfo.InvariantCulture);
        goal.Text = string.Join('\n', RuleText.LimitAndGoal(clear, over));
    }
}
