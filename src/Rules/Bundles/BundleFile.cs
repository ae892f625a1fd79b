namespace Vivevu.Rules.Bundles;

/// <summary>The file around a bundle, as it is sent, cached and shipped: the encrypted bundle under the file's own name.</summary>
public static class BundleFile
{
    public static byte[] Pack(string file, IEnumerable<BundleAsset> assets)
        => Bundle.Pack([new BundleAsset(AssetType.Data, file, AssetBundleEncrypt.Encrypt(Bundle.Pack(assets))!)], compress: false);

    /// <summary>The bundle inside, or null when the file is damaged, isn't ours or carries another name.</summary>
    public static Bundle? Open(string file, byte[]? bytes)
        => Bundle.Open(AssetBundleEncrypt.Decrypt(Bundle.Open(bytes)?.Read(AssetType.Data, file)));
}
