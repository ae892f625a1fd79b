namespace Vivevu.Rules.Bundles;

/// <summary>What the bytes of an asset are; in a bundle the type is the folder that the asset lies in.</summary>
public enum AssetType
{
    /// <summary>Pictures on one or more pages, each with its name and place.</summary>
    Atlas,

    /// <summary>A tree of sprites with named states and keyframes: effects, pieces, figures, movies.</summary>
    Motion,

    /// <summary>The rows of a master table, as JSON.</summary>
    Table,

    /// <summary>An arrangement of sprites and motions that a screen places as it is, such as a map.</summary>
    Template,

    /// <summary>Anything that its reader understands by itself.</summary>
    Data,
}

/// <summary>A named piece of content, on its way into a bundle or out of it.</summary>
public sealed record BundleAsset(AssetType Type, string Name, byte[] Bytes)
{
    /// <summary>What can be asked for inside the asset, such as the pictures of an atlas. Only the packer knows this list.</summary>
    public IReadOnlyList<string> Contents { get; init; } = [];
}
