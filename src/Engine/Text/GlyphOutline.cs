using System.Buffers;

namespace Vivevu.Engine;

/// <summary>Makes a letter's shape thicker, with round corners and soft edges.</summary>
internal static class GlyphOutline
{
    private static readonly Dictionary<(float Radius, int Margin), int[]> reaches = [];

    /// <summary>How far each pixel is covered by the shape grown by a radius, on a field with a margin on all sides.</summary>
    /// <remarks>The result is borrowed from <see cref="ArrayPool{T}.Shared"/>, and may be longer than the field.</remarks>
    public static byte[] Grow(byte[] shape, int width, int height, float radius, int margin)
    {
        var grownWidth = width + (margin * 2);
        var grown = ArrayPool<byte>.Shared.Rent(grownWidth * (height + (margin * 2)));
        Array.Clear(grown);

        if (!reaches.TryGetValue((radius, margin), out var reach))
            reaches[(radius, margin)] = reach = MakeReach(radius, margin);

        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var cover = shape[(y * width) + x];

                if (cover == 0)
                    continue;

                if (IsInside(x, y))
                    grown[((y + margin) * grownWidth) + x + margin] = 255;
                else
                    Stamp(x, y, cover);
            }
        }

        return grown;

        // Only the rim reaches outwards.
        bool IsInside(int x, int y)
            => x > 0 && y > 0 && x < width - 1 && y < height - 1
                && shape[(y * width) + x - 1] == 255 && shape[(y * width) + x + 1] == 255
                && shape[((y - 1) * width) + x] == 255 && shape[((y + 1) * width) + x] == 255;

        void Stamp(int x, int y, int cover)
        {
            var side = (margin * 2) + 1;

            for (var row = 0; row < side; row++)
            {
                var to = grown.AsSpan(((y + row) * grownWidth) + x, side);
                var from = reach.AsSpan(row * side, side);

                for (var column = 0; column < side; column++)
                {
                    var value = Math.Clamp(from[column] + cover, 0, 255);

                    if (value > to[column])
                        to[column] = (byte)value;
                }
            }
        }
    }

    /// <summary>For each place round a pixel: what is left of the radius there, in 255ths of a pixel.</summary>
    private static int[] MakeReach(float radius, int margin)
    {
        var side = (margin * 2) + 1;
        var reach = new int[side * side];

        for (var i = 0; i < reach.Length; i++)
        {
            var distance = MathF.Sqrt(MathF.Pow((i % side) - margin, 2) + MathF.Pow((i / side) - margin, 2));
            reach[i] = (int)((radius - distance) * 255);
        }

        return reach;
    }
}
