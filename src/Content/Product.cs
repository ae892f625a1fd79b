using Vivevu.Rules.Bundles;

namespace Vivevu.Content;

/// <summary>
/// A file that the asset server hands out. It is made again when one of its inputs changes: files or whole folders,
/// as paths from the project's root. The code beside its source counts as an input without being named.
/// </summary>
public sealed record Product(ContentKind Kind, string Name, IReadOnlyList<string> Inputs, Func<BuiltFile> Make)
{
    /// <summary>Whatever else the file depends on, such as text that was read while listing.</summary>
    public string Key { get; init; } = "";

    /// <summary>Where the file lies in the output folder.</summary>
    public string Path => RootOf(Kind) + Name + Kind.Extension;

    /// <summary>The folder of a kind; all public ones lie under "assets", the asset server's root.</summary>
    public static string RootOf(ContentKind kind) => (kind.IsPublic ? "assets/" : "") + kind.Folder;

    /// <summary>An encrypted bundle of typed assets, the form of all pictures, motions and tables.</summary>
    public static Product Bundle(ContentKind kind, string name, IReadOnlyList<string> inputs, Func<IEnumerable<BundleAsset>> make)
        => new(kind, name, inputs, () =>
        {
            BundleAsset[] assets = [.. make()];
            return new BuiltFile(BundleFile.Pack(name, assets), [.. assets.SelectMany(NamesOf)]);
        });

    /// <summary>A file that goes out as it is.</summary>
    public static Product File(ContentKind kind, string name, IReadOnlyList<string> inputs, Func<byte[]> make)
        => new(kind, name, inputs, () => new BuiltFile(make(), []));

    private static IEnumerable<string> NamesOf(BundleAsset asset)
        => [$"{asset.Type}/{asset.Name}", .. asset.Contents.Select(name => $"{asset.Type}/{asset.Name}/{name}")];
}

/// <summary>A finished file, and the names by which others may ask for something in it.</summary>
public sealed record BuiltFile(byte[] Bytes, IReadOnlyList<string> Names);

/// <summary>
/// One part of the content. Listing must be quick, since every build asks for it; the work belongs into <see cref="Product.Make"/>.
/// </summary>
public interface IProductSource
{
    IEnumerable<Product> List(Project project);
}
