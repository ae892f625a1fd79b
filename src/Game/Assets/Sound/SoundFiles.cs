using Microsoft.Win32.SafeHandles;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;

namespace Vivevu.Assets.Sound;

/// <summary>Finds the sound files, downloaded ones before those that came with the game, and reads them. Any thread may ask.</summary>
public sealed class SoundFiles(string dataFolder, string packageFolder)
{
    private const string Sounds = "sound", Voices = "voice";

    /// <summary>How the groups are mixed. Without a readable file every group plays as it is.</summary>
    public SoundConfig ReadConfig(string name, bool isBuiltIn)
    {
        try
        {
            if (Find(Sounds, name, isBuiltIn) is { } path && AssetBundleEncrypt.Decrypt(File.ReadAllBytes(path)) is { } text)
                return SoundConfig.Read(System.Text.Encoding.UTF8.GetString(text));
        }
        catch (Exception exception) when (IsExpected(exception))
        {
            Faults.Warn($"{name}: {exception.Message}");
        }

        return new SoundConfig([]);
    }

    /// <summary>A sheet from its bank, or none when there is no whole one.</summary>
    public CueSheet? ReadSheet(string sheet, bool isVoice, bool isBuiltIn)
    {
        var folder = isVoice ? Voices : Sounds;
        var bank = Find(folder, sheet + CueSheetFile.BankExtension, isBuiltIn);

        // The copies in the game's package are good as long as a download isn't.
        return Read(sheet, bank, Find(folder, sheet + CueSheetFile.StreamExtension, isBuiltIn))
            ?? (isBuiltIn ? null : ReadSheet(sheet, isVoice, isBuiltIn: true));
    }

    /// <summary>A character's voice, which only the download folder has.</summary>
    public CueSheet? ReadVoice(string sheet) => Read(sheet, Path.Combine(dataFolder, Voices, sheet + CueSheetFile.BankExtension), null);

    private static CueSheet? Read(string sheet, string? bank, string? stream)
    {
        try
        {
            if (!File.Exists(bank) || AssetBundleEncrypt.Decrypt(File.ReadAllBytes(bank)) is not { } bytes)
                return null;

            var file = CueSheetFile.Read(bytes);

            // The stream stays open, so that a download which replaces the file doesn't move the music under this bank.
            var music = file.IsStreamed && File.Exists(stream) ? File.OpenHandle(stream, share: FileShare.Read | FileShare.Delete) : null;

            if (file.IsStreamed && !IsOf(file, music))
            {
                music?.Dispose();
                return null;
            }

            return new CueSheet(sheet, file.Cues.Select(cue => new Cue
            {
                Name = cue.Name,
                Group = cue.Group,
                Length = cue.Length,
                LoopStart = cue.LoopStart,
                LoopEnd = cue.LoopEnd,
                Leads = cue.Leads,
                Open = () => music is not null ? ReadPart(music, cue) : new MemoryStream(file.Sound(cue).ToArray()),
            }));
        }
        catch (Exception exception) when (IsExpected(exception))
        {
            Faults.Warn($"{sheet}: {exception.Message}");
            return null;
        }
    }

    // A download may have brought the bank and lost its stream, or the other way round.
    private static bool IsOf(CueSheetFile file, SafeFileHandle? music)
        => music is not null && RandomAccess.GetLength(music) == file.Cues.Max(cue => (long)cue.Start + cue.Size);

    private static MemoryStream ReadPart(SafeFileHandle music, CueEntry cue)
    {
        var bytes = new byte[cue.Size];
        return RandomAccess.Read(music, bytes, cue.Start) == bytes.Length ? new MemoryStream(bytes) : throw new EndOfStreamException();
    }

    private string? Find(string folder, string name, bool isBuiltIn)
    {
        var downloaded = Path.Combine(dataFolder, folder, name);
        var shipped = Path.Combine(packageFolder, folder, name);
        return !isBuiltIn && File.Exists(downloaded) ? downloaded : File.Exists(shipped) ? shipped : null;
    }

    private static bool IsExpected(Exception exception)
        => exception is IOException or UnauthorizedAccessException or FormatException or InvalidDataException or ArgumentException;
}
