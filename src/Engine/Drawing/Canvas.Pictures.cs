namespace Vivevu.Engine;

/// <summary>The ways to draw a picture.</summary>
public sealed partial class Canvas
{
    /// <summary>Draws a picture in its own size, with its pivot at a point.</summary>
    public void Draw(Picture picture, Vector2 position, in Look look)
        => Draw(picture, new Box(position - (picture.Size * picture.Pivot), picture.Size), look);

    /// <summary>Stretches a picture over a box. One with borders keeps them as they are.</summary>
    public void Draw(Picture picture, Box box, in Look look)
    {
        if (picture.Borders.IsEmpty || box.Size == picture.Size)
            DrawWhole(picture, box, look);
        else
            DrawSlices(picture, box, look);
    }

    /// <summary>Repeats a picture over a box, from its lower left corner on.</summary>
    public void DrawTiled(Picture picture, Box box, in Look look)
    {
        if (picture.Size.X <= 0 || picture.Size.Y <= 0)
            return;

        for (var y = box.Bottom; y < box.Top - 0.01f; y += picture.Size.Y)
        {
            for (var x = box.Left; x < box.Right - 0.01f; x += picture.Size.X)
            {
                var place = new Vector2(x, y);
                var size = Vector2.Min(picture.Size, box.Max - place);
                DrawPiece(picture, new Box(Vector2.Zero, size), new Box(place, size), look);
            }
        }
    }

    /// <summary>Draws only a share of a picture, from 0 to 1, as gauges do.</summary>
    public void DrawFilled(Picture picture, Box box, float share, Filling filling, in Look look)
    {
        share = Math.Clamp(share, 0, 1);

        if (share <= 0)
            return;

        if (filling is Filling.Clockwise or Filling.CounterClockwise)
        {
            DrawSector(picture, box, share, filling == Filling.Clockwise, look);
            return;
        }

        var (min, max) = filling switch
        {
            Filling.FromLeft => (Vector2.Zero, new Vector2(share, 1)),
            Filling.FromRight => (new Vector2(1 - share, 0), Vector2.One),
            Filling.FromBottom => (Vector2.Zero, new Vector2(1, share)),
            _ => (new Vector2(0, 1 - share), Vector2.One),
        };

        DrawPiece(
            picture,
            Box.FromCorners(min * picture.Size, max * picture.Size),
            Box.FromCorners(box.Min + (min * box.Size), box.Min + (max * box.Size)),
            look);
    }

    /// <summary>A plain rectangle.</summary>
    public void Fill(Box box, in Look look) => AddQuad(PlainSheet.White, box, Vector2.Zero, Vector2.One, look);

    /// <summary>A straight line of some width.</summary>
    public void Line(Vector2 from, Vector2 to, float width, in Look look)
    {
        var along = to - from;
        var length = along.Length();

        if (length <= 0)
            return;

        var side = new Vector2(-along.Y, along.X) * (width / 2 / length);
        AddQuad(PlainSheet.White, new Quad(from - side, from + side, to + side, to - side), Vector2.Zero, Vector2.One, look);
    }

    private void DrawWhole(Picture picture, Box box, in Look look)
    {
        if (picture.Part.Size is { X: > 0, Y: > 0 })
            AddQuad(picture.Sheet, Stretch(picture.Part, picture.Size, box), picture.Texels, look);
    }

    /// <summary>Draws a part of a picture over a box; where the picture is empty anyway, nothing is drawn.</summary>
    private void DrawPiece(Picture picture, Box source, Box target, in Look look)
    {
        var used = source.Intersect(picture.Part);

        if (used.Size.X <= 0 || used.Size.Y <= 0)
            return;

        var scale = target.Size / source.Size;
        var box = new Box(target.Min + ((used.Min - source.Min) * scale), used.Size * scale);
        AddQuad(picture.Sheet, box, picture.TexelAt(used.Min), picture.TexelAt(used.Max), look);
    }

    private void DrawSlices(Picture picture, Box box, in Look look)
    {
        var borders = picture.Borders;

        // A box that is smaller than its borders squeezes them.
        var narrow = Math.Min(1, box.Size.X / Math.Max(borders.Left + borders.Right, 0.01f));
        var flat = Math.Min(1, box.Size.Y / Math.Max(borders.Bottom + borders.Top, 0.01f));

        ReadOnlySpan<float> fromX = [0, borders.Left, picture.Size.X - borders.Right, picture.Size.X];
        ReadOnlySpan<float> fromY = [0, borders.Bottom, picture.Size.Y - borders.Top, picture.Size.Y];
        ReadOnlySpan<float> toX = [box.Left, box.Left + (borders.Left * narrow), box.Right - (borders.Right * narrow), box.Right];
        ReadOnlySpan<float> toY = [box.Bottom, box.Bottom + (borders.Bottom * flat), box.Top - (borders.Top * flat), box.Top];

        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var source = Box.FromCorners(new(fromX[column], fromY[row]), new(fromX[column + 1], fromY[row + 1]));
                var target = Box.FromCorners(new(toX[column], toY[row]), new(toX[column + 1], toY[row + 1]));

                if (target.Size.X > 0 && target.Size.Y > 0)
                    DrawPiece(picture, source, target, look);
            }
        }
    }

    /// <summary>Draws a picture like a cake from which a piece is cut: triangles round its middle, up to each corner.</summary>
    private void DrawSector(Picture picture, Box box, float share, bool isClockwise, in Look look)
    {
        var part = Stretch(picture.Part, picture.Size, box);
        var centre = box.Centre;

        if (share >= 1 || !part.Contains(centre))
        {
            DrawWhole(picture, box, look);
            return;
        }

        var end = share * MathF.Tau;
        Span<float> stops =
        [
            AngleOf(part.Max - centre),
            AngleOf(new Vector2(part.Right, part.Bottom) - centre),
            AngleOf(part.Min - centre),
            AngleOf(new Vector2(part.Left, part.Top) - centre),
            MathF.Tau,
        ];

        if (!isClockwise)
        {
            for (var i = 0; i < 4; i++)
                stops[i] = MathF.Tau - stops[i];

            stops[..4].Reverse();
        }

        var from = EdgeAt(0);

        foreach (var stop in stops)
        {
            var to = EdgeAt(Math.Min(stop, end));
            AddQuad(picture.Sheet, new Quad(centre, from, to, to), new Quad(Texel(centre), Texel(from), Texel(to), Texel(to)), look);
            from = to;

            if (stop >= end)
                break;
        }

        // Clockwise from the top, as on a clock.
        static float AngleOf(Vector2 way) => (MathF.Atan2(way.X, way.Y) + MathF.Tau) % MathF.Tau;

        Vector2 EdgeAt(float angle)
        {
            var (x, y) = MathF.SinCos(isClockwise ? angle : -angle);
            var wide = x > 0 ? (part.Right - centre.X) / x : x < 0 ? (part.Left - centre.X) / x : float.MaxValue;
            var high = y > 0 ? (part.Top - centre.Y) / y : y < 0 ? (part.Bottom - centre.Y) / y : float.MaxValue;
            return centre + (new Vector2(x, y) * Math.Min(wide, high));
        }

        Vector2 Texel(Vector2 point) => picture.TexelMin + ((picture.TexelMax - picture.TexelMin) * (point - part.Min) / part.Size);
    }

    /// <summary>Where a part of a picture comes to lie when the whole is stretched over a box.</summary>
    private static Box Stretch(Box part, Vector2 size, Box box)
    {
        var scale = box.Size / size;
        return new Box(box.Min + (part.Min * scale), part.Size * scale);
    }
}
