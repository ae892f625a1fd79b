namespace Vivevu.Assets;

/// <summary>What came of asking for a file: its bytes, or why there are none.</summary>
/// <param name="Bytes">The whole file; never a part of one.</param>
/// <param name="Status">The server's answer; 0 when the file was on this device or no server answered.</param>
/// <param name="Error">What the network said when it failed.</param>
public readonly record struct Download(byte[]? Bytes, int Status = 0, string? Error = null)
{
    /// <summary>The file couldn't be kept on this device and will have to come again.</summary>
    public bool IsLost { get; init; }
}
