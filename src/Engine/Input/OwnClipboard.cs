namespace Vivevu.Engine;

/// <summary>A clipboard for the game alone.</summary>
public sealed class OwnClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
