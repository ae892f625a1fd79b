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
            .. Pictures(clear).Select((picture, place) => new Sprite(picture) { Position = new((place * 96) - 30, 58), Size = new(96) }),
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

    private static string[] Pictures(ClearType clear) => clear switch
    {
        ClearType.Score => ["icon_star", "icon_star", "icon_star"],
        ClearType.Rescue => ["piece_help_0001", "piece_help_box", "piece_help_0003"],
        _ => ["bubble_color_0001", "bubble_color_0003", "bubble_color_0002"],
    };
}
