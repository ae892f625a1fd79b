using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Header;

/// <summary>What is left of the limit. It wobbles and beats when that is little, and swells when there is more.</summary>
public sealed class LimitDial : Node
{
    private const float WobbleTurn = 11;
    private const float SwellTime = 1 / 3f;
    private const float BeatTime = SwellTime + 0.3f;

    private readonly PazzleRule rule;
    private readonly Label number;
    private int shown = -1;
    private float age;

    public LimitDial(PazzleRule rule)
    {
        this.rule = rule;
        IsActive = rule.over != OverType.Trap;
        Children =
        [
            new Sprite("round") { Size = new(124, 124) },
            new Label(rule.over == OverType.TimeLimit ? "時間" : "手玉", TextStyles.Small) { Position = new(0, 25) },
            number = new Label("", TextStyles.Counter) { Position = new(0, -9) },
        ];
    }

    /// <summary>A number to show in place of the limit, while it is counted into the score.</summary>
    public int? Counting { get; set; }

    public override void Update(float seconds)
    {
        var left = Counting ?? (rule.over == OverType.TimeLimit ? rule.timeLimit_int : rule.bubbleRest);

        if (left != shown)
        {
            if (shown >= 0 && left > shown)
                number.Swell(by: 0.5f, seconds: 0.3f);

            shown = left;
            number.Text = left.ToString();
        }

        var wasAlert = age > 0;
        age = rule.isOverAlert && Counting is null ? age + seconds : 0;
        Rotation = WobbleTurn * MathF.Sin(age * 9) * Math.Max(0, MathF.Sin(age * 2));

        if (age == 0 && !wasAlert)
            return;

        var swell = age % BeatTime < SwellTime ? age % BeatTime / SwellTime : 0;
        (number.Scale, number.Alpha) = (new Vector2(1 + swell), 1 - (swell / 4));
    }
}
