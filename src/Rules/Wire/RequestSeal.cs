using System.Security.Cryptography;
using System.Text;

namespace Vivevu.Rules.Wire;

/// <summary>Encrypts and decrypts the bodies of requests, and makes the hashes that prove them unchanged.</summary>
public sealed class RequestSeal(RequestSettings settings)
{
    private readonly byte[] key = Encoding.UTF8.GetBytes(settings.Key);
    private readonly byte[] vector = Encoding.UTF8.GetBytes(settings.Vector);

    /// <summary>The body to send for a request's JSON text.</summary>
    public string Close(string json)
    {
        using var aes = Cipher();
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(json), vector));
    }

    /// <summary>The JSON text of a received body; throws when the body was not encrypted with this key.</summary>
    public string Open(string body)
    {
        using var aes = Cipher();
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(body), vector));
    }

    public string HashBody(string body) => Hash(body + settings.BodyConstant);

    public string HashHeaders(string time, string user, string bodyHash)
        => Hash(time + user + bodyHash + settings.HeaderConstant);

    private Aes Cipher()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }

    private static string Hash(string text)
        => Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(text)));
}
