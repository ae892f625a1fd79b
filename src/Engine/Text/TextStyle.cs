namespace Vivevu.Engine;

/// <summary>How a text looks. A game names a few of them, so that its screens match.</summary>
public readonly record struct TextStyle(float Size, Color Colour, Color? Outline = null, FontWeight Weight = FontWeight.Heavy)
{
    /// <summary>The same style in another colour.</summary>
    public TextStyle In(Color colour) => this with { Colour = colour };
}
