using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Lays things out by hand, from the upper left corner.</summary>
internal static class Placing
{
    public const float FooterHeight = 132;

    /// <summary>A text that begins at a place, counted from its parent's upper left corner, and shrinks to fit.</summary>
    public static Label Text(string text, TextStyle style, float x, float y, float width, int lines = 1) => new(text, style)
    {
        Anchor = Corner.TopLeft,
        Pivot = Corner.Left,
        Position = new(x, -y),
        Size = new(width, (style.Size * 1.4f * lines) + 2),
        Align = Corner.Left,
    };

    /// <summary>The same within a row, counted from the middle of its left edge; <paramref name="y"/> goes up.</summary>
    public static Label RowText(string text, TextStyle style, float x, float y, float width, int lines = 1)
    {
        var label = Text(text, style, x, -y, width, lines);
        label.Anchor = Corner.Left;
        return label;
    }

    /// <summary>Puts a node's middle at a place, counted from its parent's upper left corner.</summary>
    public static T At<T>(this T node, float x, float y)
        where T : Node
    {
        (node.Anchor, node.Position) = (Corner.TopLeft, new(x, -y));
        return node;
    }

    /// <summary>A sheet of paper that lies on the footer, with its lower corners hidden.</summary>
    public static void LayOnFooter(Sprite sheet, float height)
    {
        (sheet.Anchor, sheet.Pivot, sheet.Position) = (Corner.Bottom, Corner.Bottom, new(0, FooterHeight - 40));
        sheet.Size = new(800, height + 40);
        sheet.CatchesTouch = true;
    }
}
