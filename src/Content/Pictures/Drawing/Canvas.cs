using System.Globalization;

namespace Vivevu.Content.Pictures.Drawing;

/// <summary>Makes a whole SVG file out of a drawing.</summary>
public static class Canvas
{
    public static string Svg(double width, double height, Pen pen, Func<Pen, string> draw)
    {
        // SVG wants decimal points, whatever language the machine speaks.
        var culture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        try
        {
            return $"<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"{width}\" "
                + $"height=\"{height}\" viewBox=\"0 0 {width} {height}\">{draw(pen)}</svg>";
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }
}
