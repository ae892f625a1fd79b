using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>One encrypted file of the game's own on this device. Whatever goes wrong costs at most the last change.</summary>
public abstract class SystemFileBase
{
    private const int SaltSize = 16;
    private const int HeaderSize = (2 * SaltSize) + sizeof(int);
    private const int Rounds = 1000;
    private const int LongestPlain = 16 << 20;

    protected SystemFileBase(string name, string password)
    {
        path = Path.Combine(SystemFiles.Folder, name);
        this.password = password;
    }

    protected string path { get; set; }

    protected string password { get; }

    /// <summary>False when the file couldn't be written; the one before it is still there then.</summary>
    public virtual bool Save()
    {
        try
        {
            if (SaveEx() is not { } plain)
                return false;

            KeptFile.Write(path, Close(plain));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Faults.Warn($"A file can't be saved: {error.Message}");
            return false;
        }
    }

    /// <summary>False when there is no file, or none that can be read.</summary>
    public virtual bool Load() => KeptFile.Read(path, Load);

    /// <summary>The text to keep.</summary>
    protected abstract byte[]? SaveEx();

    /// <summary>Takes a text that was kept. One that makes no sense must throw before anything is changed.</summary>
    protected abstract void LoadEx(byte[] plain);

    private bool Load(byte[] file)
    {
        try
        {
            LoadEx(Open(file));
            return true;
        }
        catch (Exception error) when (error is InvalidDataException or CryptographicException or FormatException)
        {
            return false;
        }
    }

    private byte[] Close(byte[] plain)
    {
        var head = new byte[HeaderSize];
        RandomNumberGenerator.Fill(head.AsSpan(0, 2 * SaltSize));
        BinaryPrimitives.WriteInt32LittleEndian(head.AsSpan(2 * SaltSize), plain.Length);

        var packed = new MemoryStream();

        using (var deflate = new DeflateStream(packed, CompressionLevel.Optimal, leaveOpen: true))
            deflate.Write(plain);

        using var aes = Cipher(head);
        return [.. head, .. aes.EncryptCbc(packed.ToArray(), head.AsSpan(SaltSize, SaltSize))];
    }

    private byte[] Open(byte[] file)
    {
        if (file.Length <= HeaderSize)
            throw new InvalidDataException("The file was cut short.");

        var length = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(2 * SaltSize));

        if (length is < 0 or > LongestPlain)
            throw new InvalidDataException("The file tells an impossible length.");

        using var aes = Cipher(file);
        using var deflate = new DeflateStream(
            new MemoryStream(aes.DecryptCbc(file.AsSpan(HeaderSize), file.AsSpan(SaltSize, SaltSize))), CompressionMode.Decompress);

        var plain = new byte[length];

        return deflate.ReadAtLeast(plain, length, throwOnEndOfStream: false) == length && deflate.ReadByte() < 0
            ? plain
            : throw new InvalidDataException("The file has another length than it tells.");
    }

    private Aes Cipher(ReadOnlySpan<byte> head)
    {
        var aes = Aes.Create();
        aes.Key = Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), head[..SaltSize], Rounds, HashAlgorithmName.SHA1, SaltSize);
        return aes;
    }
}
