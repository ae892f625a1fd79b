using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The bar at the foot of a list, with the one thing that can be done with all of it, and a hint.</summary>
public sealed class ActionBar : BottomBar
{
    public const float Height = 226;

    private readonly Label hint;

    public ActionBar(string text, Action clicked)
        : base(Height)
    {
        Button = Add(new GameButton(text, ButtonTone.Red, clicked) { Position = new(0, 12), Size = new(450, 126) });
        hint = Add(new Label("", TextStyles.BarHint) { Anchor = Corner.Bottom, Position = new(0, 30) });
    }

    public GameButton Button { get; }

    public string Hint
    {
        get => hint.Text;
        set => hint.Text = value;
    }
}
