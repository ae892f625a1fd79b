/*
 * Passes clipboard text to and from SDL; text that is read arrives in memory the caller owns, so
 * the getter copies it into a string, then frees it.
 */
using System.Runtime.InteropServices;
using Vivevu.Engine;

namespace Vivevu.Play;

/// <summary>The system's clipboard.</summary>
internal sealed class WindowClipboard : IClipboard
{
    public string Text
    {
        get
        {
            var text = Sdl.GetClipboardText();

            try
            {
                return Marshal.PtrToStringUTF8(text) ?? "";
            }
            finally
            {
                Sdl.Free(text);
            }
        }

        set => Sdl.SetClipboardText(value);
    }
}
