namespace Vivevu.Engine;

/// <summary>What is cut and copied, shared with other programs if there is a window.</summary>
public interface IClipboard
{
    string Text { get; set; }
}
