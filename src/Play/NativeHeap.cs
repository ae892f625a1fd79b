using System.Runtime.InteropServices;

namespace Vivevu.Play;

/// <summary>The memory that the graphics driver takes for textures.</summary>
internal static partial class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int Megabyte = 1 << 20;

    /// <summary>
    /// Has large blocks go back to the system when they are freed. Left to itself, Linux's C library soon takes even
    /// whole textures from its heap, where their holes stay with the process for good.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux())
            return;

        try
        {
            SetOption(MapThreshold, Megabyte);
            SetOption(TrimThreshold, 8 * Megabyte);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Other C libraries have neither the habit nor the option.
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial void SetOption(int option, int value);
}
