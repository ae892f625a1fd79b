using Microsoft.Xna.Framework.Graphics;

namespace Vivevu.Engine;

/// <summary>A texture that fills with letters, row by row. Red, green and blue hold the letter, alpha its outline.</summary>
internal sealed class GlyphSheet() : Sheet(Side, Side)
{
    private const int Side = 1024;

    private readonly byte[] pixels = new byte[Side * Side * 4];
    private readonly List<(int Y, int Height, int Used)> rows = [];
    private Texture2D? texture;
    private int changedFrom;
    private int changedTo = Side;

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

    public void Set(int x, int y, byte cover, byte outline)
    {
        var i = ((y * Side) + x) * 4;
        pixels[i] = pixels[i + 1] = pixels[i + 2] = cover;
        pixels[i + 3] = outline;
    }

    public void NoteChange(int y, int height)
    {
        changedFrom = Math.Min(changedFrom, y);
        changedTo = Math.Max(changedTo, y + height);
    }

    internal override Texture2D TextureOn(GraphicsDevice device)
    {
        if (texture is null || texture.IsDisposed || texture.GraphicsDevice != device)
        {
            texture = new Texture2D(device, Side, Side);
            (changedFrom, changedTo) = (0, Side);
        }

        if (changedFrom < changedTo)
        {
            var rowCount = changedTo - changedFrom;
            texture.SetData(0, new(0, changedFrom, Side, rowCount), pixels, changedFrom * Side * 4, rowCount * Side * 4);
            (changedFrom, changedTo) = (Side, 0);
        }

        return texture;
    }

    internal void Free() => texture?.Dispose();
}
