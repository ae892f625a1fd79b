using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Header;

/// <summary>What is left of the limit. It rocks and beats when that is little, and swells when there is more.</summary>
public sealed class LimitDial : Node
{
    // Degrees to each side, and seconds from side to side and between two rocks.
    private const float RockTurn = 12;
    private const float RockTime = 0.1f;
    private const float RockRest = 0.1f;

    private const float MoreSize = 1.2f;
    private const float MoreTime = 0.1f;
    private const float SwellTime = 1 / 3f;
    private const float BeatTime = SwellTime + 0.3f;

    private readonly PazzleRule rule;
    private readonly Label number;
    private int shown = -1;
    private float age;
    private float more;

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
                more = MoreTime;

            shown = left;
            number.Text = left.ToString();
        }

        age = rule.isOverAlert && Counting is null ? age + seconds : 0;
        Rotation = age > 0 ? Rock(age) : 0;

        var swell = age % BeatTime < SwellTime ? age % BeatTime / SwellTime : 0;
        number.Scale = new Vector2((1 + swell) * (more > 0 ? MoreSize : 1));
        number.Alpha = 1 - (swell / 4);
        more = Math.Max(0, more - seconds);
    }

    // Begins upright, turns to one side and then to the other, and rests there.
    private static float Rock(float age)
    {
        var moved = Math.Max(0, ((age + RockRest + (RockTime / 2)) % (RockRest + (2 * RockTime))) - RockRest);
        return RockTurn * (1 - (2 * Math.Abs((moved / RockTime) - 1)));
    }
}
