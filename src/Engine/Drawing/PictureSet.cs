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

    internal IReadOnlyList<PictureSheet> Sheets { get; }

    /// <summary>Its textures stay through <see cref="Engine.Pictures.FreeUnseen"/>, for what must show at once in every scene.</summary>
    public bool IsLasting { get; set; }

    /// <summary>Forgets the names. The textures go as soon as nothing shows them any more.</summary>
    public void Dispose() => store.Remove(this);
}
