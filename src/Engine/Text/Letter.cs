namespace Vivevu.Engine;

/// <summary>A letter with its style, and its pen's place once it is laid out: from the text's upper left corner, y up.</summary>
internal record struct Letter(int Code, FontWeight Weight, float Size, Color? Colour)
{
    public Vector2 Pen;

    // What the letter was last drawn with, so that a resting text looks nothing up.
    public Glyph? Glyph;
    public GlyphKey Key;
    public int StoreVersion;

    public readonly bool IsSpace => LineBreaks.IsSpace(Code);

    public readonly bool EndsPhrase => IsSpace || Code is '、' or '。' or '！' or '？';

    public readonly float Advance => Fonts.Of(Weight).Advance(Code) * Size;
}
