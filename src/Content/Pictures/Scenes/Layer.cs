using System.Globalization;
using System.Text.RegularExpressions;

namespace Vivevu.Content.Pictures.Scenes;

/// <summary>
/// One line of a scene: what, then x, y and the size, then how.
/// <code>
/// bg_adv_torii                            fills the whole scene
/// kohaze joy 300 900 1.2 flip             a figure: its feet; another skin: kohaze.3
/// lamp.6 kohaze joy 300 400 1             a glass lamp of colour 6, with or without a face; its middle
/// piece_box 300 900 1 turn 12 fade 0.5    any drawn picture: the middle of its lower edge; with a colour its white is tinted
/// glow 300 400 200 #ffd772                a light: its middle and radius
/// shade 0.4                               night over all that was drawn before
/// words 300 100 40 #ffffff あくび          their middle, their size; "words plain" have no outline
/// </code>
/// </summary>
public sealed record Layer(string What, IReadOnlyList<string> Details, double X, double Y, double Size, string Text)
{
    private static readonly Regex Line = new(
        @"^(?<what>[a-z][\w.]*)(?<details>( [a-z]\w*)*)( (?<x>-?[\d.]+)( (?<y>-?[\d.]+)( (?<size>[\d.]+))?)?)?"
        + @"(?<options>( turn -?[\d.]+| fade [\d.]+| flip| #[0-9a-f]{6})*)( (?<text>\S.*))?$");

    private static readonly Regex Option = new(@"(?<name>turn|fade|flip|#)\s?(?<value>-?[\d.]+(?!\w)|(?<=#)[0-9a-f]{6})?");

    public double Turn { get; private init; }

    public double Opacity { get; private init; } = 1;

    public bool IsFlipped { get; private init; }

    public string? Colour { get; private init; }

    /// <summary>Whether it was given a place; a picture without one fills the scene.</summary>
    public bool IsPlaced { get; private init; }

    public static Layer? Parse(string line)
    {
        if (Line.Match(line) is not { Success: true } match)
            return null;

        // Only words have a text, and only the shade is told by one number.
        var what = match.Groups["what"].Value;
        if (match.Groups["text"].Success != (what == "words") || match.Groups["x"].Success && !match.Groups["y"].Success && what != "shade")
            return null;

        var options = Option.Matches(match.Groups["options"].Value)
            .ToDictionary(option => option.Groups["name"].Value, option => option.Groups["value"].Value);
        return new Layer(
            what,
            match.Groups["details"].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            Number(match.Groups["x"].Value, 0),
            Number(match.Groups["y"].Value, 0),
            Number(match.Groups["size"].Value, 1),
            match.Groups["text"].Value)
        {
            IsPlaced = match.Groups["y"].Success,
            Turn = Number(options.GetValueOrDefault("turn", ""), 0),
            Opacity = Number(options.GetValueOrDefault("fade", ""), 1),
            IsFlipped = options.ContainsKey("flip"),
            Colour = options.TryGetValue("#", out var colour) ? "#" + colour : null,
        };
    }

    private static double Number(string text, double otherwise)
        => text.Length > 0 ? double.Parse(text, CultureInfo.InvariantCulture) : otherwise;
}
