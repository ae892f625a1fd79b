using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A tab above a sheet of paper, for a <see cref="TabSystem"/>. The chosen one grows out of its sheet.</summary>
public sealed class TabButton : SoundButton
{
    private readonly Sprite face;
    private readonly Label label;

    public TabButton(string text)
    {
        Size = new(170, 84);
        face = Add(new Sprite("tab") { FillsParent = true });
        label = Add(new Label(text, TextStyles.BodyOutlined)
        {
            AnchorMin = Corner.BottomLeft,
            AnchorMax = Corner.TopRight,
            SizeDelta = new(-24, -20),
        });
    }

    // Only the chosen tab can't be pressed.
    protected override void ShowState()
    {
        face.Source = IsEnabled ? "tab" : "tab_on";
        label.Tint = IsEnabled ? Color.White : Palette.Plum;
        label.Outline = IsEnabled ? Palette.Ink : null;
        Order = IsEnabled ? 0 : 1;
    }
}
