/*
 * Shows the combo count and pops it up anew at each call of Show; a count below two hides the
 * sign.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>Tells how many turns in a row have scored, from the second on.</summary>
public sealed class ComboSign : Node
{
    /// <summary>
    /// Pinned at its right edge, so further digits grow to the left, away from the word beside it.
    /// </summary>
    private readonly Label number;

    public ComboSign()
    {
        IsActive = false;
        Children =
        [
            new Sprite("combo_plate") { Size = new(270, 66) },
            number = new Label("", TextStyles.Huge)
            {
                Pivot = Corner.Right,
                Position = new(-12, 5),
                Weight = FontWeight.Black,
                Tint = new(255, 214, 102),
            },
            new Label("コンボ", TextStyles.BodyOutlined) { Pivot = Corner.Left, Position = new(-4, -4) },
        ];
    }

    public void Show(int count)
    {
        IsActive = count >= 2;

        if (!IsLive)
            return;

        number.Text = count.ToString();
        // A pop from the last count may still be running and would go on setting Scale, so it ends
        // before the new one starts from half size.
        this.StopMotions();
        Scale = new Vector2(0.5f);
        this.ScaleTo(1, 0.35f, Ease.OutBack);
    }
}
