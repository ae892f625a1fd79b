using System.Text;
using System.Text.Json;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Dialogs;
using Vivevu.Rules.Tables;

namespace Vivevu.Assets;

/// <summary>
/// A bundle that was read. Its pictures and motions are known to the whole game from <see cref="Show"/> to <see cref="Dispose"/>;
/// what still shows them afterwards isn't disturbed.
/// </summary>
internal sealed class OpenBundle : IDisposable
{
    private readonly Bundle bundle;
    private readonly AtlasFile[] atlases;
    private readonly (string Name, string Text)[] motions;
    private readonly List<PictureSet> sets = [];

    private OpenBundle(Bundle bundle)
    {
        this.bundle = bundle;
        atlases = [.. bundle.Names(AssetType.Atlas).Select(name => AtlasFile.Read(new MemoryStream(Need(AssetType.Atlas, name))))];
        motions = [.. bundle.Names(AssetType.Motion).Select(name => (name, Encoding.UTF8.GetString(Need(AssetType.Motion, name))))];
    }

    public IEnumerable<Picture> Pictures => sets.SelectMany(set => set.Pictures);

    /// <summary>Reads a file on any thread; null for one that is damaged or isn't what its name says.</summary>
    public static OpenBundle? Read(string file, byte[]? bytes)
    {
        try
        {
            return BundleFile.Open(file, bytes) is { } bundle ? new OpenBundle(bundle) : null;
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            return null;
        }
    }

    public void Show()
    {
        sets.AddRange(atlases.Select(Engine.Pictures.Shared.Add));

        foreach (var (name, text) in motions)
            Motions.Shared.Add(name, text);
    }

    /// <summary>Keeps the textures of what shows now from scene to scene.</summary>
    public void Last() => sets.ForEach(set => set.IsLasting = true);

    public void Dispose()
    {
        foreach (var set in sets)
            set.Dispose();

        foreach (var (name, _) in motions)
            Motions.Shared.Remove(name);

        sets.Clear();
    }

    /// <summary>An asset that is no picture, or null when the bundle has none of this name and type. May run on any thread.</summary>
    public T? Take<T>(string name)
        where T : class
    {
        if (typeof(T) == typeof(ObjectTemplate))
            return (T?)(object?)TakeTemplate(name);

        if (typeof(T) == typeof(byte[]))
            return (T?)(object?)bundle.Read(AssetType.Data, name);

        try
        {
            return bundle.Read(AssetType.Table, name) is { } rows ? TableRows.Read<T>(rows) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private ObjectTemplate? TakeTemplate(string name)
    {
        if (bundle.Read(AssetType.Template, name) is { } dialog)
            return new ObjectTemplate(name) { Dialog = DialogBody.Read(Encoding.UTF8.GetString(dialog)) };

        return Has(name) ? new ObjectTemplate(name) : null;
    }

    private bool Has(string name)
        => motions.Any(motion => string.Equals(motion.Name, name, StringComparison.OrdinalIgnoreCase))
            || atlases.Any(atlas => atlas.Pictures.Any(picture => picture.Name == name));

    private byte[] Need(AssetType type, string name) => bundle.Read(type, name) ?? throw new InvalidDataException($"{name} is damaged.");
}
