/*
 * Binds native OpenAL entry points directly, so failures come back as zero handles, zero bytes or
 * error codes and not as exceptions. The alc calls work on a device or context, while the al calls
 * for buffers and sources act on the current context. A caller therefore opens a device, creates a
 * context and makes it current before it creates a source, and takes them down in reverse.
 */
using System.Runtime.InteropServices;

namespace Vivevu.Engine;

/// <summary>The few calls of the OpenAL library, which comes with MonoGame, that one stream needs.</summary>
internal static unsafe partial class OpenAl
{
    public const int Buffer = 0x1009;
    public const int DirectChannels = 0x1033;
    public const int RemixUnmatched = 2;
    public const int StereoFloat = 0x10011;
    /// <summary>
    /// Asked of the device through GetDevice, unlike the source settings above.
    /// </summary>
    public const int Connected = 0x313;

    private const string Library = "openal";

    /// <summary>
    /// A zero name picks the default device; a zero result means that none opened.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alcOpenDevice")]
    public static partial nint OpenDevice(nint name);

    /// <summary>
    /// Returns 0 and leaves the device open while contexts or buffers still belong to it.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alcCloseDevice")]
    public static partial byte CloseDevice(nint device);

    [LibraryImport(Library, EntryPoint = "alcCreateContext")]
    public static partial nint CreateContext(nint device, nint attributes);

    [LibraryImport(Library, EntryPoint = "alcDestroyContext")]
    public static partial void DestroyContext(nint context);

    /// <summary>
    /// Zero detaches the current context, which must happen before that context is destroyed.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alcMakeContextCurrent")]
    public static partial byte MakeCurrent(nint context);

    /// <summary>
    /// The count is the room in value, a single int, so more than 1 would let the library write
    /// past it.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alcGetIntegerv")]
    public static partial void GetDevice(nint device, int what, int count, out int value);

    [LibraryImport(Library, EntryPoint = "alcGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint FindDeviceCall(nint device, string name);

    [LibraryImport(Library, EntryPoint = "alGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint FindCall(string name);

    [LibraryImport(Library, EntryPoint = "alIsExtensionPresent", StringMarshalling = StringMarshalling.Utf8)]
    public static partial byte HasExtension(string name);

    /// <summary>
    /// Pass a count of 1, since the out parameter holds one name only; the same goes for sources.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alGenBuffers")]
    public static partial void CreateBuffers(int count, out uint buffer);

    /// <summary>
    /// A buffer that is still attached to a source can't be deleted, so the source lets go of it
    /// first.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alDeleteBuffers")]
    public static partial void DeleteBuffers(int count, in uint buffer);

    [LibraryImport(Library, EntryPoint = "alGenSources")]
    public static partial void CreateSources(int count, out uint source);

    [LibraryImport(Library, EntryPoint = "alDeleteSources")]
    public static partial void DeleteSources(int count, in uint source);

    [LibraryImport(Library, EntryPoint = "alSourcei")]
    public static partial void SetSource(uint source, int what, int value);

    [LibraryImport(Library, EntryPoint = "alSourcePlay")]
    public static partial void Play(uint source);

    [LibraryImport(Library, EntryPoint = "alSourceStop")]
    public static partial void Stop(uint source);

    /// <summary>
    /// Reading the error also clears it, so an old one must be read away before a call is checked.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alGetError")]
    public static partial int GetError();
}
