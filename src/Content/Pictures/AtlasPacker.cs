/*
 * Sorts paintings by height, fills one page after another and returns the pages with a list of
 * where each picture lies. Pack gets a page size from SizeFor, lets a Skyline find the places and
 * carries what did not fit into the next round. Describe and Page then work from the same
 * coordinates, which point past the padding.
 */
using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Pictures;

/// <summary>Puts paintings side by side on texture pages. The same paintings always give the same pages.</summary>
public static class AtlasPacker
{
    private const int PageSize = 2048;

    // Neighbours must not shine through when the game draws a picture smaller, larger or turned.
    private const int Padding = 2;

    public static AtlasFile Pack(IEnumerable<Painting> paintings)
    {
        Painting[] waiting =
        [
            .. paintings
                .OrderByDescending(painting => painting.Height)
                .ThenByDescending(painting => painting.Width)
                .ThenBy(painting => painting.Source.Name, StringComparer.Ordinal),
        ];

        var pages = new List<AtlasPage>();
        var pictures = new List<AtlasPicture>();
        // Each round has to place something or this would not end, so SizeFor makes the page at
        // least as wide as the widest and as tall as the tallest painting left.
        while (waiting.Length > 0)
        {
            var (width, height) = SizeFor(waiting);
            var skyline = new Skyline(width, height);
            var placed = new List<(Painting Painting, int X, int Y)>();
            var left = new List<Painting>();

            foreach (var painting in waiting)
            {
                // A painting of 96 by 96 asks for 100 by 100, and its own corner lies 2 further
                // in.
                if (skyline.TryPlace(painting.Width + Padding * 2, painting.Height + Padding * 2, out var x, out var y))
                    placed.Add((painting, x + Padding, y + Padding));
                else
                    left.Add(painting);
            }

            // pages.Count is the index of the page that is added next, so this has to come first.
            pictures.AddRange(placed.Select(one => Describe(one.Painting, pages.Count, one.X, one.Y)));
            pages.Add(Page(skyline.UsedWidth, skyline.UsedHeight, placed));
            waiting = [.. left];
        }

        return new AtlasFile(pages, [.. pictures.OrderBy(picture => picture.Name, StringComparer.Ordinal)]);
    }

    /// <summary>The smallest page that may hold everything. A picture that is larger than a page gets one of its own size.</summary>
    private static (int Width, int Height) SizeFor(Painting[] paintings)
    {
        var widest = paintings.Max(painting => painting.Width) + Padding * 2;
        // Pack sorts the tallest to the front, and what is left over keeps that order.
        var tallest = paintings[0].Height + Padding * 2;
        var area = paintings.Sum(painting => (painting.Width + Padding * 2.0) * (painting.Height + Padding * 2));

        // Packing leaves some gaps.
        var side = (int)Math.Sqrt(area * 1.15);
        // A hundred paintings of 96 by 96 cover 1,000,000 with their padding: side is 1072 and the
        // page 1072 by 2048. Only the used part is painted.
        return (Math.Max(widest, Math.Min(side, PageSize)), Math.Max(tallest, PageSize));
    }

    private static AtlasPicture Describe(Painting painting, int page, int x, int y)
    {
        var source = painting.Source;
        // Bottom counts from below: a full height of 100, Y 10 and height 60 leave 30 pixels,
        // which is 15 at Density 2.
        return new AtlasPicture(source.Name, page, x, y, painting.Width, painting.Height)
        {
            Density = source.Density,
            FullWidth = painting.FullWidth / source.Density,
            FullHeight = painting.FullHeight / source.Density,
            Left = painting.X / source.Density,
            Bottom = (painting.FullHeight - painting.Y - painting.Height) / source.Density,
            PivotX = source.Pivot.X,
            PivotY = source.Pivot.Y,
            Borders = source.Borders,
        };
    }

    private static AtlasPage Page(int width, int height, List<(Painting Painting, int X, int Y)> placed)
    {
        var pixels = new byte[width * height * 4];
        foreach (var (painting, x, y) in placed)
        {
            for (var row = -Padding; row < painting.Height + Padding; row++)
            {
                // Rows -2 and -1 repeat row 0, and the two rows past the end repeat the last one.
                var from = painting.Pixels.AsSpan(Math.Clamp(row, 0, painting.Height - 1) * painting.Width * 4, painting.Width * 4);
                var to = pixels.AsSpan(((y + row) * width + x - Padding) * 4, (painting.Width + Padding * 2) * 4);
                from.CopyTo(to[(Padding * 4)..]);

                // The outermost pixels go on into the padding, so that stretched edges keep their colour.
                for (var i = 0; i < Padding; i++)
                {
                    from[..4].CopyTo(to[(i * 4)..]);
                    from[^4..].CopyTo(to[^((i + 1) * 4)..]);
                }
            }
        }

        return AtlasPage.Pack(width, height, pixels);
    }
}
