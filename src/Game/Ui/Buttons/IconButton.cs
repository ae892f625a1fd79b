using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A picture that can be pressed, such as a round close button.</summary>
public sealed class IconButton : SoundButton
{
    private readonly Sprite face;

    public IconButton(string picture, Action? clicked = null)
        : base(clicked)
    {
        Size = new(72, 72);
        face = Add(new Sprite(picture) { FillsParent = true, Fit = Fit.Inside });
    }

    protected override void ShowState()
    {
        face.Tint = IsPressed ? new Color(225, 210, 240) : Color.White;
        face.Grey = IsEnabled ? 0 : 1;
        face.Alpha = IsEnabled ? 1 : 0.6f;
    }
}
