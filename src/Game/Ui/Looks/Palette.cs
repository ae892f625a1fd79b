using Vivevu.Rules.Puzzle;

namespace Vivevu.Ui;

/// <summary>The colours of the night festival.</summary>
public static class Palette
{
    /// <summary>Every outline, also that of texts on pictures.</summary>
    public static readonly Color Ink = new(42, 16, 57);

    public static readonly Color Night = new(27, 16, 56);
    public static readonly Color Dusk = new(58, 33, 112);
    public static readonly Color Violet = new(106, 63, 168);

    /// <summary>Headings on paper stand on it.</summary>
    public static readonly Color Chip = new(123, 85, 200);

    public static readonly Color Cream = new(255, 244, 218);
    public static readonly Color Paper = new(253, 236, 203);

    /// <summary>Texts on paper; they have no outline.</summary>
    public static readonly Color Plum = new(84, 38, 74);

    public static readonly Color Red = new(232, 70, 60);
    public static readonly Color Gold = new(255, 200, 61);
    public static readonly Color Jade = new(39, 174, 136);
    public static readonly Color Indigo = new(90, 91, 214);

    /// <summary>The ground of what the player doesn't have.</summary>
    public static readonly Color Unavailable = new(165, 154, 184);

    /// <summary>What is chosen has an edge of it.</summary>
    public static readonly Color Chosen = new(240, 112, 46);

    /// <summary>The arrow between a value before and after, on paper.</summary>
    public static readonly Color Arrow = new(201, 138, 75);

    /// <summary>A price that the player can't pay, on a dark ground.</summary>
    public static readonly Color TooDear = new(255, 138, 128);

    /// <summary>The glass of a bubble, by the colour's number from 1 to 8.</summary>
    public static Color OfBubble(int number)
    {
        var rgb = BubbleColours.Rgb(number);
        return new Color((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);
    }

    /// <summary>The pale ground behind the face of a unit of that colour.</summary>
    public static Color BehindFace(int number) => Color.Lerp(OfBubble(number), Cream, 0.42f);
}
