using System.Security.Cryptography;
using System.Text;

namespace Vivevu.Rules.Bundles;

/// <summary>The cipher over all content that the asset server hands out. Any thread may use it.</summary>
public static class AssetBundleEncrypt
{
    public static byte[]? Encrypt(byte[]? plain) => Transform(plain, (aes, vector) => aes.EncryptCbc(plain!, vector));

    /// <summary>The plain bytes, or null for bytes that are damaged or were encrypted with another key.</summary>
    public static byte[]? Decrypt(byte[]? encrypted) => Transform(encrypted, (aes, vector) =>
    {
        // Into an array of our own: the cipher would borrow one as large as the file from the shared pool, where each thread keeps it.
        var plain = new byte[encrypted!.Length];
        return plain[..aes.DecryptCbc(encrypted, vector, plain)];
    });

    private static byte[]? Transform(byte[]? bytes, Func<Aes, byte[], byte[]> transform)
    {
        if (bytes is null)
            return null;

        var settings = Settings.Current.Content;
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(settings.Key);

        try
        {
            return transform(aes, Encoding.UTF8.GetBytes(settings.Vector));
        }
        catch (CryptographicException)
        {
            return null;
        }
    }
}
