/*
 * A sign for the end of a stage: ShowRest names what is left of the limit, CountPoints counts up
 * the points for it, and Leave shrinks the sign away. The first two share Show, which sets both
 * texts and pops the sign up.
 */
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>Shows in large what is left of a stage's limit, then the points that it adds.</summary>
public sealed class BonusSign : Sprite
{
    private readonly Label heading;
    private readonly Label amount;

    public BonusSign()
        : base("panel_violet")
    {
        Size = new(440, 190);
        IsActive = false;
        Children =
        [
            heading = new Label("", TextStyles.LargeOutlined) { Position = new(0, 50) },
            amount = new Label("", TextStyles.Shout.In(Palette.Gold)) { Position = new(0, -24), Size = new(390, 110) },
        ];
    }

    public void ShowRest(OverType over, int rest)
        => Show(over == OverType.TimeLimit ? "のこりの 時間" : "のこりの 手玉", over == OverType.TimeLimit ? $"{rest}秒" : $"{rest}個");

    public void CountPoints(string what, int points, float seconds)
    {
        Show(what, "+0");
        // The cast cuts fractions off, so 12,345 points read +6,172 halfway and the full sum at
        // the end.
        this.Change(seconds, share => amount.Text = $"+{(int)(points * share):#,0}", Ease.Linear)
            .Then(() => amount.Swell(by: 0.25f, seconds: 0.3f));
    }

    public void Leave()
    {
        // A sign that was never shown has nothing to shrink.
        if (IsActive)
            this.ScaleTo(0, 0.16f, Ease.InBack);
    }

    /// <summary>
    /// Scale is worked out before IsActive is set: a hidden sign grows from 0, while one already up
    /// just gives a small bounce from 0.8.
    /// </summary>
    private void Show(string what, string howMuch)
    {
        (heading.Text, amount.Text, Scale) = (what, howMuch, new Vector2(IsActive ? 0.8f : 0));
        IsActive = true;
        this.ScaleTo(1, 0.3f, Ease.OutBack);
    }
}
