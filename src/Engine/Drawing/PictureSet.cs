namespace Vivevu.Engine;

/// <summary>Pictures that came together and can leave together. What still shows them isn't disturbed by that.</summary>
public sealed class PictureSet : IDisposable
{
    private readonly Pictures store;

    internal PictureSet(Pictures store, IReadOnlyList<Picture> pictures)
    {
        this.store = store;
        Pictures = pictures;
        Sheets = [.. pictures.Select(picture => picture.Sheet).OfType<PictureSheet>().Distinct()];
    }

    public IReadOnlyList<Picture> Pictures { get; }

    /// <summary>Everything is on the graphics card, or never will be.</summary>
    public bool IsReady
    {
        get
        {
            foreach (var sheet in Sheets)
            {
                if (!sheet.IsReady && !sheet.IsBroken)
                    return false;
            }

            return true;
        }
    }

    internal IReadOnlyList<PictureSheet> Sheets { get; }

    /// <summary>Brings the pixels to the graphics card before they are first shown.</summary>
    public void Prepare()
    {
        foreach (var sheet in Sheets)
            sheet.Prepare();
    }

    /// <summary>Forgets the names. The textures go as soon as nothing shows them any more.</summary>
    public void Dispose() => store.Remove(this);
}
