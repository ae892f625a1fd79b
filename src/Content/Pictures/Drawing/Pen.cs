using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Drawing;

/// <summary>
/// The pen that draws every picture: ink line, warm light from the upper left, violet shade at the lower right.
/// It numbers its gradients and clips, so one picture needs one pen.
/// </summary>
/// <param name="line">Width of a full outline.</param>
/// <param name="ids">What the names of its gradients and clips begin with.</param>
public sealed class Pen(double line = 5, string ids = "i")
{
    private Pen? first;
    private int count;

    public double Line { get; } = line;

    public string Id() => first?.Id() ?? $"{ids}{count++}";

    /// <summary>The same pen with another line, for a part of the picture that is drawn at another size.</summary>
    public Pen Thick(double line) => new(line) { first = first ?? this };

    /// <summary>A lit, shaded and outlined shape.</summary>
    /// <param name="path">Its outline.</param>
    /// <param name="colour">Its main colour.</param>
    /// <param name="w">Width of the outline, as a share of a full one.</param>
    /// <param name="shade">Width of the violet crescent.</param>
    /// <param name="rim">Width of the warm edge.</param>
    /// <param name="over">Drawn inside the silhouette.</param>
    /// <param name="stops">Colours from the upper left to the lower right, instead of the usual three.</param>
    /// <param name="edge">The part of the outline that gets ink, when it isn't all of it.</param>
    public string Shape(
        string path,
        string colour,
        double w = 1,
        double shade = 9,
        double rim = 5,
        string over = "",
        (double Offset, string Colour)[]? stops = null,
        string? edge = null)
    {
        var clip = Id();
        var ink = Line * w;
        return Band(path, stops ?? [(0, Lit(colour)), (0.45, colour), (1, Dim(colour, 0.2))], 0.3, 0, 0.7, 1)
            + $"<clipPath id=\"{clip}\"><path d=\"{path}\"/></clipPath><g clip-path=\"url(#{clip})\">{over}"
            + (shade == 0 ? "" : Inner(-shade, -shade * 1.15, Dim(colour, 0.55), 0.34, shade * 2.1))
            + (rim == 0 ? "" : Inner(rim * 0.6, rim * 0.8, Lit(colour, 0.72), 0.72, rim + ink))
            + "</g>"
            + (ink == 0 ? "" : Stroke(edge ?? path, Ink, w));

        string Inner(double x, double y, string tone, double opacity, double width)
            => $"<path d=\"{path}\" transform=\"translate({x} {y})\" fill=\"none\" "
                + $"stroke=\"{tone}\" stroke-opacity=\"{opacity}\" stroke-width=\"{width}\"/>";
    }

    /// <summary>One colour with an outline.</summary>
    public string Flat(string path, string colour, double w = 0.7)
        => $"<path d=\"{path}\" fill=\"{colour}\" stroke=\"{Ink}\" stroke-width=\"{Line * w}\" stroke-linejoin=\"round\"/>";

    /// <summary>One colour without an outline.</summary>
    public string Plain(string path, string colour, double opacity = 1)
        => $"<path d=\"{path}\" fill=\"{colour}\"" + (opacity < 1 ? $" fill-opacity=\"{opacity}\"/>" : "/>");

    public string Stroke(string path, string colour = Ink, double w = 1)
        => $"<path d=\"{path}\" fill=\"none\" stroke=\"{colour}\" stroke-width=\"{Line * w}\" "
            + $"stroke-linecap=\"round\" stroke-linejoin=\"round\"/>";

    /// <summary>A soft light.</summary>
    public string Glow(double x, double y, double radius, string colour, double opacity = 0.8)
    {
        var id = Id();
        return $"<radialGradient id=\"{id}\">{Stop(0, opacity)}{Stop(0.55, opacity * 0.35)}{Stop(1, 0)}</radialGradient>"
            + $"<ellipse cx=\"{x}\" cy=\"{y}\" rx=\"{radius}\" ry=\"{radius}\" fill=\"url(#{id})\"/>";

        string Stop(double offset, double strength) => $"<stop offset=\"{offset}\" stop-color=\"{colour}\" stop-opacity=\"{strength}\"/>";
    }

    /// <summary>A shape that runs from one colour into others, by default from top to bottom.</summary>
    public string Band(string path, (double Offset, string Colour)[] stops, double x1 = 0.5, double y1 = 0, double x2 = 0.5, double y2 = 1)
    {
        var id = Id();
        return $"<linearGradient id=\"{id}\" x1=\"{x1}\" y1=\"{y1}\" x2=\"{x2}\" y2=\"{y2}\">"
            + Each(stops, stop => $"<stop offset=\"{stop.Offset}\" stop-color=\"{stop.Colour}\"/>")
            + $"</linearGradient><path d=\"{path}\" fill=\"url(#{id})\"/>";
    }

    /// <summary>Shows a drawing only inside a path.</summary>
    public string Clip(string path, string drawing)
    {
        var id = Id();
        return $"<clipPath id=\"{id}\"><path d=\"{path}\"/></clipPath><g clip-path=\"url(#{id})\">{drawing}</g>";
    }
}
