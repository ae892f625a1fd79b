using System.Security.Cryptography;
using System.Text;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Pictures;

/// <summary>An atlas before it is painted.</summary>
public sealed record AtlasSource(string Name, IReadOnlyList<PictureSource> Pictures)
{
    // To be raised when painting or packing gives other pixels from the same sources.
    private const int Version = 1;

    /// <summary>An atlas for one picture, with its name: what the game asks for one by one.</summary>
    public static AtlasSource Of(PictureSource picture) => new(picture.Name, [picture]);

    /// <summary>Equal keys mean equal atlases, so an atlas whose key is known need not be built again.</summary>
    public string Key()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(BitConverter.GetBytes(Version));
        foreach (var picture in Pictures)
            hash.AppendData(Encoding.UTF8.GetBytes(FormattableString.Invariant(
                $"{picture.Name}\n{picture.Density} {picture.Pivot} {picture.Borders} {picture.IsSilhouette}\n{picture.Svg}\n")));

        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    public AtlasFile Build()
        => AtlasPacker.Pack(Pictures.AsParallel().AsOrdered().Select(Rasterizer.Paint));
}
