using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;

namespace Vivevu.Engine;

/// <summary>All pictures that sprites can ask for by name.</summary>
public sealed class Pictures
{
    // Strips of a texture that go to the graphics card in one frame.
    private static readonly TimeSpan uploadTime = TimeSpan.FromMilliseconds(3);

    // A picture that blinks or hides behind a popup for a moment keeps its texture.
    private const int FramesToKeep = 120;

    // Soon after the start, but behind the first pictures.
    private const int FrameOfLastingSheets = 30;

    private readonly Dictionary<string, Picture> byName = new(StringComparer.Ordinal);
    private readonly List<PictureSet> sets = [];
    private readonly List<PictureSheet> inMemory = [];

    /// <summary>The store of the running game.</summary>
    public static Pictures Shared { get; } = new();

    /// <summary>Changes whenever names come or go.</summary>
    public int Version { get; private set; }

    internal long Frame { get; private set; }

    internal SpareTextures Spare { get; } = new();

    public IEnumerable<string> Names => byName.Keys;

    private IEnumerable<PictureSheet> LastingSheets => sets.Where(set => set.IsLasting).SelectMany(set => set.Sheets);

    public Picture? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>A picture that has to be there; it is a fault if it isn't.</summary>
    public Picture? Need(string name)
    {
        var picture = Find(name);

        if (picture is null)
            Faults.Unknown("picture", name);

        return picture;
    }

    /// <summary>Makes pictures known. A later one takes the place of an earlier one with its name.</summary>
    public PictureSet Add(IEnumerable<Picture> pictures)
    {
        var set = new PictureSet(this, [.. pictures]);
        sets.Add(set);

        foreach (var sheet in set.Sheets)
            sheet.Owners++;

        foreach (var picture in set.Pictures)
            byName[picture.Name] = picture;

        Version++;
        return set;
    }

    /// <summary>Frees the textures that the last frame didn't show. They come back when they are drawn again.</summary>
    public void FreeUnseen()
    {
        foreach (var sheet in inMemory.Except(LastingSheets).Where(sheet => sheet.LastWanted < Frame).ToList())
        {
            sheet.Free();
            inMemory.Remove(sheet);
        }
    }

    internal void Remove(PictureSet set)
    {
        if (!sets.Remove(set))
            return;

        foreach (var sheet in set.Sheets)
            sheet.Owners--;

        Version++;

        var names = set.Pictures.Select(picture => picture.Name).ToHashSet();

        foreach (var name in names)
            byName.Remove(name);

        // Other sets may have pictures of the same names.
        foreach (var picture in sets.SelectMany(other => other.Pictures).Where(picture => names.Contains(picture.Name)))
            byName[picture.Name] = picture;
    }

    internal void Keep(PictureSheet sheet)
    {
        if (!inMemory.Contains(sheet))
            inMemory.Add(sheet);
    }

    /// <summary>Once a frame: brings what is unpacked to the graphics card, and frees what nothing shows any more.</summary>
    internal void Update(GraphicsDevice device)
    {
        Frame++;
        Spare.Update();

        // What every scene shows comes ahead, so that the first change of scene doesn't wait for it.
        if (Frame == FrameOfLastingSheets)
            LastingSheets.ToList().ForEach(sheet => sheet.Prepare());

        var start = Stopwatch.GetTimestamp();

        for (var i = inMemory.Count - 1; i >= 0; i--)
        {
            var sheet = inMemory[i];

            while (sheet.IsWaiting && Stopwatch.GetElapsedTime(start) < uploadTime)
                sheet.Upload(device);

            if (sheet.Owners == 0 && sheet.LastWanted < Frame - FramesToKeep)
            {
                sheet.Free();
                inMemory.RemoveAt(i);
            }
        }
    }
}
