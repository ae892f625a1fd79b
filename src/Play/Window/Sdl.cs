using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Vivevu.Play;

/// <summary>What the window library offers beyond MonoGame.</summary>
internal static unsafe partial class Sdl
{
    private const string Library = "SDL2";
    private const int FlashCancel = 0, FlashUntilFocused = 2;

    [LibraryImport(Library, EntryPoint = "SDL_AddEventWatch")]
    public static partial void AddEventWatch(delegate* unmanaged[Cdecl]<nint, byte*, int> watch, nint data);

    [LibraryImport(Library, EntryPoint = "SDL_DelEventWatch")]
    public static partial void RemoveEventWatch(delegate* unmanaged[Cdecl]<nint, byte*, int> watch, nint data);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowMinimumSize")]
    public static partial void SetMinimumSize(nint window, int width, int height);

    [LibraryImport(Library, EntryPoint = "SDL_GetClipboardText")]
    public static partial nint GetClipboardText();

    [LibraryImport(Library, EntryPoint = "SDL_SetClipboardText", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SetClipboardText(string text);

    [LibraryImport(Library, EntryPoint = "SDL_free")]
    public static partial void Free(nint memory);

    [LibraryImport(Library, EntryPoint = "SDL_SetTextInputRect")]
    public static partial void SetTextPlace(in Area place);

    /// <summary>Sets how the library works. Most settings are read when it starts, and count only if set before.</summary>
    [LibraryImport(Library, EntryPoint = "SDL_SetHint", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SetHint(string name, string value);

    [LibraryImport(Library, EntryPoint = "SDL_GetCurrentVideoDriver")]
    private static partial nint GetVideoDriver();

    [LibraryImport(Library, EntryPoint = "SDL_GetDisplayUsableBounds")]
    private static partial int GetUsableBounds(int display, out Area area);

    [LibraryImport(Library, EntryPoint = "SDL_CreateRGBSurfaceFrom")]
    private static partial nint CreateSurface(
        void* pixels, int width, int height, int depth, int pitch, uint red, uint green, uint blue, uint alpha);

    [LibraryImport(Library, EntryPoint = "SDL_FreeSurface")]
    private static partial void FreeSurface(nint surface);

    [LibraryImport(Library, EntryPoint = "SDL_FlashWindow")]
    private static partial int FlashWindow(nint window, int operation);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowIcon")]
    private static partial void SetIcon(nint window, nint surface);

    /// <summary>Without a display the library starts all the same, and draws where nobody can see it.</summary>
    public static bool HasDisplay => Marshal.PtrToStringUTF8(GetVideoDriver()) != "offscreen";

    /// <summary>Shows a PNG file in the window's corner and in the system's bars.</summary>
    public static void SetIcon(nint window, string path)
    {
        if (!File.Exists(path))
            return;

        var image = ImageResult.FromMemory(File.ReadAllBytes(path), ColorComponents.RedGreenBlueAlpha);

        fixed (byte* pixels = image.Data)
        {
            var surface = CreateSurface(pixels, image.Width, image.Height, 32, image.Width * 4, 0xFF, 0xFF00, 0xFF0000, 0xFF000000);
            SetIcon(window, surface);
            FreeSurface(surface);
        }
    }

    /// <summary>Flashes the window in the system's bars until it gets the focus, or ends that.</summary>
    public static void Flash(nint window, bool isOn) => FlashWindow(window, isOn ? FlashUntilFocused : FlashCancel);

    public static void ShowMessage(string title, string text) => ShowMessageBox(0x10, title, text, 0);

    /// <summary>The part of the first display that the system's own bars leave free; null if it doesn't say.</summary>
    public static Area? FindFreeArea() => GetUsableBounds(0, out var area) == 0 ? area : null;

    // MonoGame ships the library under each system's own name.
    [ModuleInitializer]
    internal static void FindLibrary() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, static (name, assembly, path) =>
    {
        if (name != Library)
            return 0;

        var file = OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0";
        return Load(file, assembly);
    });

    private static nint Load(string file, Assembly assembly)
        => NativeLibrary.TryLoad(file, assembly, null, out var library)
            ? library
            : NativeLibrary.Load(Path.Combine(AppContext.BaseDirectory, file));

    [LibraryImport(Library, EntryPoint = "SDL_ShowSimpleMessageBox", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int ShowMessageBox(uint kind, string title, string text, nint window);

    [StructLayout(LayoutKind.Sequential)]
    internal readonly record struct Area(int X, int Y, int Width, int Height);
}
