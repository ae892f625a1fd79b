using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Vivevu.Engine;

/// <summary>Brings what a <see cref="Canvas"/> has noted to the screen, with as few draw calls as its sheets allow.</summary>
public sealed class Painter : IDisposable
{
    // Quads that are sent in one go. The driver makes the whole buffer anew each time, so it is no larger than a full play needs.
    private const int MostQuads = 2048;

    // The y axis goes up, which turns the order of the corners.
    private static readonly RasterizerState clipped = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    // Pictures that show at less than half of their pixels come from the smaller copy, all others stay crisp.
    private static readonly SamplerState smooth = new()
    {
        Filter = TextureFilter.LinearMipPoint,
        AddressU = TextureAddressMode.Clamp,
        AddressV = TextureAddressMode.Clamp,
        MaxMipLevel = 1,
        MipMapLevelOfDetailBias = -0.7f,
    };

    private readonly GraphicsDevice device;
    private readonly Effect shader;
    private readonly EffectParameter view;
    private readonly IndexBuffer indices;
    private readonly DynamicVertexBuffer corners;

    public Painter(GraphicsDevice device)
    {
        this.device = device;
        shader = Shader.Load(device);
        view = shader.Parameters["View"];
        corners = new DynamicVertexBuffer(device, QuadCorner.Declaration, MostQuads * 4, BufferUsage.WriteOnly);
        indices = new IndexBuffer(device, IndexElementSize.SixteenBits, MostQuads * 6, BufferUsage.WriteOnly);
        indices.SetData([.. Enumerable.Range(0, MostQuads).SelectMany(CornersOf)]);
    }

    /// <summary>Draw calls of the last frame.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>False while something that the last frame showed still had no pixels.</summary>
    public bool WasWhole { get; private set; }

    public void Paint(Canvas canvas)
    {
        GlyphStore.Upload(device);
        Pictures.Shared.Update(device);

        var box = canvas.View;
        view.SetValue(Matrix.CreateOrthographicOffCenter(box.Left, box.Right, box.Bottom, box.Top, -1, 1));
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = clipped;
        device.SamplerStates[0] = smooth;
        device.SetVertexBuffer(corners);
        device.Indices = indices;
        shader.CurrentTechnique.Passes[0].Apply();

        DrawCalls = 0;
        WasWhole = true;
        var batch = canvas.Batch;
        var sent = 0;
        var firstSent = 0;

        foreach (var run in batch.Runs)
        {
            for (var done = 0; done < run.Count;)
            {
                var start = run.Start + done;

                if (start == sent)
                {
                    firstSent = sent;
                    sent = Math.Min(batch.Count, sent + MostQuads);
                    corners.SetData(batch.Corners, firstSent * 4, (sent - firstSent) * 4, SetDataOptions.Discard);
                }

                var count = Math.Min(run.Count - done, sent - start);
                Draw(run, start - firstSent, count, canvas);
                done += count;
            }
        }

        // Not before: the canvas refers to the sheets that this throws away.
        GlyphStore.Tidy(device);
    }

    public void Dispose()
    {
        shader.Dispose();
        indices.Dispose();
        corners.Dispose();
    }

    private void Draw(in QuadRun run, int start, int count, Canvas canvas)
    {
        var picture = run.Sheet.TextureOn(device);

        if (picture is null)
        {
            // What can't be read won't come, however long one waits.
            WasWhole &= run.Sheet is PictureSheet { IsBroken: true };
            return;
        }

        device.Textures[0] = picture;
        device.ScissorRectangle = PixelsOf(run.Clip ?? canvas.View, canvas);
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, start * 6, count * 2);
        DrawCalls++;
    }

    private Rectangle PixelsOf(Box box, Canvas canvas)
    {
        var (view, scale) = (canvas.View, canvas.PixelsPerUnit);
        var left = (int)MathF.Round((box.Left - view.Left) * scale);
        var top = (int)MathF.Round((view.Top - box.Top) * scale);
        var right = (int)MathF.Round((box.Right - view.Left) * scale);
        var bottom = (int)MathF.Round((view.Top - box.Bottom) * scale);
        return Rectangle.Intersect(new Rectangle(left, top, right - left, bottom - top), device.Viewport.Bounds);
    }

    private static IEnumerable<ushort> CornersOf(int quad)
        => from corner in (int[])[0, 1, 2, 0, 2, 3] select (ushort)((quad * 4) + corner);
}
