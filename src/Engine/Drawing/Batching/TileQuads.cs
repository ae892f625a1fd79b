using System.Runtime.InteropServices;

namespace Vivevu.Engine;

/// <summary>Holds back the quads of tiles, and hands them on layer by layer, those of one sheet together.</summary>
internal sealed class TileQuads
{
    private readonly List<Held> held = [];
    private QuadCorner[] corners = new QuadCorner[4 * 512];
    private int layer;
    private int layers;

    /// <summary>A tile has begun since the last quads were handed on.</summary>
    public bool IsOpen { get; private set; }

    public void BeginTile() => (IsOpen, layer) = (true, 0);

    /// <summary>Room for the corners of the tile's next layer; see <see cref="QuadBatch.Add"/>.</summary>
    public Span<QuadCorner> Add(Sheet sheet, in Box? clip, bool isCut)
    {
        if ((held.Count + 1) * 4 > corners.Length)
            Array.Resize(ref corners, corners.Length * 2);

        held.Add(new Held(sheet, clip, isCut, layer++));
        layers = Math.Max(layers, layer);
        return corners.AsSpan((held.Count - 1) * 4, 4);
    }

    public void HandOn(QuadBatch batch)
    {
        var quads = CollectionsMarshal.AsSpan(held);

        for (var next = 0; next < layers; next++)
        {
            for (var first = 0; first < quads.Length; first++)
            {
                if (quads[first].Layer == next)
                    HandOnAllLike(first, quads, batch);
            }
        }

        held.Clear();
        (IsOpen, layers) = (false, 0);
    }

    private void HandOnAllLike(int first, Span<Held> quads, QuadBatch batch)
    {
        var model = quads[first];

        for (var i = first; i < quads.Length; i++)
        {
            ref var quad = ref quads[i];

            if (quad.Layer != model.Layer || quad.Sheet != model.Sheet)
                continue;

            corners.AsSpan(i * 4, 4).CopyTo(batch.Add(quad.Sheet, quad.Clip, quad.IsCut));
            quad.Layer = Held.Gone;
        }
    }

    private record struct Held(Sheet Sheet, Box? Clip, bool IsCut, int Layer)
    {
        public const int Gone = -1;
    }
}
