using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Scrolls a list of answers so that the chosen one is in sight when the list unfolds.</summary>
public sealed class DropdownScrollFitter(Dropdown parent, ScrollView scroll) : Node
{
    protected override void OnEnabled()
    {
        if (parent.options.Count == 0)
            return;

        (scroll.Content as Layout)?.Arrange();
        var hidden = scroll.Content.Size.Y - scroll.Size.Y;
        var row = scroll.Content.Children[0].Size.Y;
        scroll.VerticalPosition = hidden > 0 ? Math.Clamp(1 - (parent.value * row / hidden), 0, 1) : 1;
    }
}
