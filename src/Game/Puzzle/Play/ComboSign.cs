using Vivevu.Engine;
using Vivevu.Looks;

namespace Vivevu.Puzzle.Play;

/// <summary>Tells how many turns in a row have scored, from the second on.</summary>
public sealed class ComboSign : Node
{
    private readonly Label number;

    public ComboSign()
    {
        IsActive = false;
        Children =
        [
            new Sprite("combo_plate") { Size = new(250, 62) },
            number = new Label("", 46) { Position = new(-52, 2), Weight = FontWeight.Black, Tint = new(255, 214, 102), Outline = Palette.Ink },
            new Label("コンボ", 28) { Position = new(34, -2), Outline = Palette.Ink },
        ];
    }

    public void Show(int count)
    {
        IsActive = count >= 2;

        if (!IsLive)
            return;

        number.Text = count.ToString();
        this.StopMotions();
        Scale = new Vector2(0.6f);
        this.ScaleTo(1, 0.3f, Ease.OutBack);
    }
}
