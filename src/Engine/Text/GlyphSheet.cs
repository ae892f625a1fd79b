using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Vivevu.Engine;

/// <summary>A texture that fills with letters, row by row. Red, green and blue hold the letter, alpha its outline.</summary>
internal sealed class GlyphSheet() : Sheet(Side, Side)
{
    public const int PixelBytes = 4;

    private const int Side = 1024;
    private const int ClearedRows = 64;

    private static readonly byte[] emptyRows = new byte[Side * ClearedRows * PixelBytes];

    private readonly List<(int Y, int Height, int Used)> rows = [];
    private Texture2D? texture;

    /// <summary>Finds room for a letter. Rows take letters that are nearly as high as they are.</summary>
    public bool TryPlace(int width, int height, out int x, out int y)
    {
        x = y = 0;

        for (var i = 0; i < rows.Count; i++)
        {
            var row = rows[i];

            if (height > row.Height || height < row.Height * 0.7f || row.Used + width > Side)
                continue;

            (x, y) = (row.Used, row.Y);
            rows[i] = row with { Used = row.Used + width };
            return true;
        }

        y = rows.Count == 0 ? 0 : rows[^1].Y + rows[^1].Height;

        if (y + height > Side || width > Side)
            return false;

        rows.Add((y, height, width));
        return true;
    }

    /// <summary>Whether its graphics card has gone, and the letters with it.</summary>
    public bool IsLost(GraphicsDevice device) => texture is not null && (texture.IsDisposed || texture.GraphicsDevice != device);

    /// <summary>Sends a letter to the graphics card, the upper row first.</summary>
    public void Write(GraphicsDevice device, Rectangle place, byte[] pixels, int start)
        => TextureOn(device)?.SetData(0, place, pixels, start, place.Width * place.Height * PixelBytes);

    internal override Texture2D? TextureOn(GraphicsDevice device) => IsLost(device) ? null : texture ??= MakeTexture(device);

    internal void Free() => texture?.Dispose();

    private static Texture2D MakeTexture(GraphicsDevice device)
    {
        var texture = new Texture2D(device, Side, Side);

        // A new texture may hold anything, and a letter's edge mixes with what lies beside it.
        for (var y = 0; y < Side; y += ClearedRows)
            texture.SetData(0, new Rectangle(0, y, Side, ClearedRows), emptyRows, 0, emptyRows.Length);

        return texture;
    }
}
