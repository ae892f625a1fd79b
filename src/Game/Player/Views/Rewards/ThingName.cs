using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>A thing's name under its picture. A long one breaks at its space or dot, and shrinks before a word is cut.</summary>
public sealed class ThingName : Label
{
    private const int LettersInALine = 6;
    private const float LineHeight = 21;

    private readonly float width;

    public ThingName(float width)
        : base("", TextStyles.Small)
        => (this.width, LineSpacing) = (width, 1.05f);

    public void Show(string name)
    {
        var spaced = name.Contains(' ') ? name : name.Replace('・', ' ');
        var lines = name.Length > LettersInALine ? spaced.Split(' ', 2) : [name];
        Text = string.Join('\n', lines);
        Size = new(width, lines.Length * LineHeight);
    }
}
