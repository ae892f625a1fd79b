using Vivevu.Content.Pictures;
using Vivevu.Content.Pictures.Board;

namespace Vivevu.Tests.Content.Pictures;

public class BubblesTests
{
    // What is left of red, green and blue light for eyes that don't sense red, and for those that don't sense green.
    private static readonly double[][] allLight = [[1, 0, 0], [0, 1, 0], [0, 0, 1]];
    private static readonly double[][] withoutRed = [[0.1523, 1.0526, -0.2049], [0.1145, 0.7863, 0.0992], [-0.0039, -0.0481, 1.052]];
    private static readonly double[][] withoutGreen = [[0.3673, 0.8606, -0.228], [0.2801, 0.6725, 0.0474], [-0.0118, 0.0429, 0.9689]];

    /// <summary>Any four of the eight may meet on a board. Below a distance of 10 one has to look twice.</summary>
    [Test]
    public void NoTwoBubblesLookAlikeToAnybody()
    {
        double[][] glasses =
        [
            .. ColouredPieces.Paint().SelectMany(atlas => atlas.Pictures)
                .Where(picture => picture.Name.StartsWith("bubble_color_", StringComparison.Ordinal)).Select(Glass),
        ];

        Assert.That(glasses, Has.Length.EqualTo(8));
        for (var a = 0; a < glasses.Length; a++)
        {
            for (var b = 0; b < a; b++)
            {
                var pair = $"bubbles {b + 1} and {a + 1}";
                Assert.That(Distance(glasses[a], glasses[b], allLight), Is.GreaterThan(29), pair);
                Assert.That(Distance(glasses[a], glasses[b], withoutRed), Is.GreaterThan(13), pair + " without red");
                Assert.That(Distance(glasses[a], glasses[b], withoutGreen), Is.GreaterThan(13), pair + " without green");
            }
        }
    }

    /// <summary>The linear light of the glass beside the face.</summary>
    private static double[] Glass(PictureSource picture)
    {
        using var bitmap = Rasterizer.Draw(picture with { Density = 1 });
        var pixel = bitmap.GetPixel(82, 48);
        return [Linear(pixel.Red), Linear(pixel.Green), Linear(pixel.Blue)];

        static double Linear(byte value) => value <= 10 ? value / 255.0 / 12.92 : Math.Pow((value / 255.0 + 0.055) / 1.055, 2.4);
    }

    /// <summary>How far two colours lie apart for the eye, by CIEDE2000.</summary>
    private static double Distance(double[] one, double[] other, double[][] eye)
    {
        var ((l1, a1, b1), (l2, a2, b2)) = (Lab(one, eye), Lab(other, eye));
        var stretch = 1.5 - 0.5 * Math.Sqrt(Saturation((double.Hypot(a1, b1) + double.Hypot(a2, b2)) / 2));
        var (c1, c2) = (double.Hypot(a1 * stretch, b1), double.Hypot(a2 * stretch, b2));
        var (h1, h2) = (Math.Atan2(b1, a1 * stretch), Math.Atan2(b2, a2 * stretch));

        var turn = Math.IEEERemainder(h2 - h1, Math.Tau);
        var (light, chroma, hue) = ((l1 + l2) / 2, (c1 + c2) / 2, h1 + turn / 2);
        var tone = 1 - 0.17 * Math.Cos(hue - Radians(30)) + 0.24 * Math.Cos(2 * hue)
            + 0.32 * Math.Cos(3 * hue + Radians(6)) - 0.2 * Math.Cos(4 * hue - Radians(63));
        var blueness = Math.IEEERemainder(hue - Radians(275), Math.Tau) / Radians(25);

        var byLight = (l2 - l1) / (1 + 0.015 * Math.Pow(light - 50, 2) / Math.Sqrt(20 + Math.Pow(light - 50, 2)));
        var byChroma = (c2 - c1) / (1 + 0.045 * chroma);
        var byHue = 2 * Math.Sqrt(c1 * c2) * Math.Sin(turn / 2) / (1 + 0.015 * chroma * tone);
        var bend = -2 * Math.Sqrt(Saturation(chroma)) * Math.Sin(Radians(60) * Math.Exp(-blueness * blueness));
        return Math.Sqrt(byLight * byLight + byChroma * byChroma + byHue * byHue + bend * byChroma * byHue);

        static double Radians(double degrees) => degrees * Math.PI / 180;
        static double Saturation(double chroma) => Math.Pow(chroma, 7) / (Math.Pow(chroma, 7) + Math.Pow(25, 7));
    }

    private static (double L, double A, double B) Lab(double[] colour, double[][] eye)
    {
        double[] seen = [.. eye.Select(row => Math.Clamp(row.Zip(colour, (share, light) => share * light).Sum(), 0, 1))];
        var x = Bend((0.4125 * seen[0] + 0.3576 * seen[1] + 0.1804 * seen[2]) / 0.9505);
        var y = Bend(0.2127 * seen[0] + 0.7152 * seen[1] + 0.0722 * seen[2]);
        var z = Bend((0.0193 * seen[0] + 0.1192 * seen[1] + 0.9503 * seen[2]) / 1.0888);
        return (116 * y - 16, 500 * (x - y), 200 * (y - z));

        static double Bend(double value) => value > 0.008856 ? Math.Cbrt(value) : value * 7.787 + 16.0 / 116;
    }
}
