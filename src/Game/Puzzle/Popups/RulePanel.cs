using System.Globalization;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>One goal within one limit, as picture and words.</summary>
public sealed class RulePanel : Node
{
    private readonly ClearType clear;
    private readonly OverType over;
    private readonly Label limit;
    private readonly Label goal;
    private readonly Label target;
    private readonly Sprite[] pictures;

    public RulePanel(ClearType clear, OverType over)
    {
        (this.clear, this.over) = (clear, over);
        FillsParent = true;
        IsActive = false;
        Children =
        [
            new Sprite("round")
            {
                Position = new(-214, 0),
                Size = new(156),
                Children =
                [
                    new Label(over == OverType.TimeLimit ? "時間" : "手玉", TextStyles.Note) { Position = new(0, 32) },
                    limit = new Label("", TextStyles.Counter) { Position = new(0, -10) },
                ],
            },
            target = new Label("", TextStyles.Counter) { Pivot = Corner.Left, Position = new(46, 56) },
            goal = new Label("", TextStyles.Body) { Position = new(84, -56), Size = new(420, 110) },
        ];
        // A target takes the place of two of the three pictures; a short one stands nearer to the middle.
        var shift = clear == ClearType.Rescue ? 56 : 0;
        target.Position += new Vector2(shift, 0);
        var count = clear == ClearType.AllClear ? 3 : 1;
        pictures =
        [
            .. Enumerable.Range(0, count)
                .Select(place => Add(new Sprite { Position = new(shift + (place * 104) - 20, 56), Size = new(104) })),
        ];
    }

    /// <summary>Shows itself where the stage has this goal and this limit.</summary>
    public void ShowIf(PlayedStage stage)
    {
        var rule = stage.Play.rule;
        IsActive = rule.clear == clear && rule.over == over;

        if (!IsActive)
            return;

        for (var place = 0; place < pictures.Length; place++)
            pictures[place].Source = PictureOf(stage.Looks.Glass(place + 1));

        limit.Text = (over == OverType.TimeLimit ? rule.timeLimit_int : rule.bubbleRest).ToString(CultureInfo.InvariantCulture);
        target.Text = clear switch
        {
            ClearType.Score => $"{rule.scoreClear:#,0}点",
            ClearType.Rescue => $"× {rule.scoreClear}",
            _ => "",
        };
        goal.Text = string.Join('\n', RuleText.LimitAndGoal(clear, over));
    }

    private string PictureOf(int glass) => clear switch
    {
        ClearType.Score => "icon_star",
        ClearType.Rescue => $"piece_help_{glass:0000}",
        _ => $"bubble_color_{glass:0000}",
    };
}
