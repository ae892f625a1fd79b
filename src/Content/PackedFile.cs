using System.Security.Cryptography;

namespace Vivevu.Content;

/// <summary>One file of an npm package: its place there, the name under which it is kept, and its SHA-256 in small letters.</summary>
public sealed record PackedFile(string Entry, string Name, string Hash)
{
    public bool IsIn(string folder) => Path.Combine(folder, Name) is var path && File.Exists(path) && Is(File.ReadAllBytes(path));

    public bool Is(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes)) == Hash;
}
