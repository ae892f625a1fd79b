using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The game's button: <c>new GameButton("あそぶ", ButtonTone.Red, Play) { Size = new(430, 130) }</c></summary>
public class GameButton : SoundButton
{
    // How far the face sinks onto its foot, with all that stands on it.
    private const float Sinking = 6;

    // A finger that was on its way to something else has come down by then.
    private const float DecisionDelay = 0.5f;

    private static readonly Color goldInk = new(138, 58, 18);
    private static readonly Color faded = Color.White * 0.7f;

    private readonly string picture;
    private readonly Sprite face;

    public GameButton(string text, ButtonTone tone = ButtonTone.Indigo, Action? clicked = null)
        : base(clicked)
    {
        picture = tone == ButtonTone.Cream ? "button_plain" : $"button_{tone.ToString().ToLowerInvariant()}";
        Size = new(250, 84);
        Children =
        [
            face = new Sprite(picture) { FillsParent = true },
            Content = new Node { Name = "content", FillsParent = true },
        ];
        Label = Content.Add(new Label(text, fontSize: 0)
        {
            AnchorMax = Corner.TopRight,
            AnchorMin = Corner.BottomLeft,
            SizeDelta = new(-36, -12),
            Position = new(0, 3),
            Tint = tone == ButtonTone.Cream ? Palette.Plum : Color.White,
            Outline = tone switch
            {
                ButtonTone.Cream => null,
                ButtonTone.Gold => goldInk,
                _ => Palette.Ink,
            },
        });
    }

    /// <summary>What stands on the face and sinks with it: the label, and whatever a screen adds.</summary>
    public Node Content { get; }

    public Label Label { get; }

    public string Text
    {
        get => Label.Text;
        set => Label.Text = value;
    }

    /// <summary>
    /// The button pays, gives something up for good, or turns to another player. It takes no tap in the first half second
    /// after it has appeared, so that a tap that was meant for something else can't agree to it.
    /// </summary>
    public bool IsDecisive { get; init; }

    protected override void OnEnabled()
    {
        base.OnEnabled();

        if (IsDecisive)
            Run(IEBecomeTouchable());

        // A text is as tall as its button asks for, unless a screen has chosen a size.
        if (Label.FontSize == 0)
            Label.FontSize = MathF.Round(Size.Y * 0.36f);
    }

    protected override void ShowState()
    {
        face.Source = !IsEnabled ? "button_off" : IsPressed ? picture + "_down" : picture;
        Content.Position = new Vector2(0, IsPressed ? -Sinking : 0);
        Content.Tint = IsEnabled ? Color.White : faded;
        Content.Alpha = IsEnabled ? 1 : 0.7f;
    }

    private IEnumerator IEBecomeTouchable()
    {
        IsTouchable = false;
        yield return Wait.Seconds(DecisionDelay);
        IsTouchable = true;
    }
}
