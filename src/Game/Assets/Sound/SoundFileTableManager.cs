using System.Collections;
using System.Diagnostics;
using System.Text.Json;
using Vivevu.App;
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Sound;

/// <summary>Knows which cue sheets exist: by the table that came with the game, and by the server's.</summary>
public sealed class SoundFileTableManager : Singleton<SoundFileTableManager>
{
    public const string ResourceName = "scriptable/system/table_sound_file";
    public const string AssetName = "table_sound_file";

    private SoundFileTable? file_app;
    private SoundFileTable? file_bundle;

    public SoundFileTableManager() => isDontDestroy = true;

    /// <summary>Reads a file of the game's own package, or gives none.</summary>
    public required Func<string, byte[]?> ReadResource { get; init; }

    /// <summary>Loads the server's table and hands it to the callback, or none.</summary>
    public required Func<Action<SoundFileTable?>, IEnumerator> LoadTable { get; init; }

    /// <summary>Forgets what <see cref="LoadTable"/> has loaded.</summary>
    public Action? UnloadTable { get; init; }

    public static SoundFileTable GetLocal() => instance is { } manager ? manager.file_app ??= manager.ReadLocal() : new SoundFileTable();

    public static SoundFileTable? GetServer() => instance?.file_bundle;

    public static IEnumerator IELoadAssetBundle()
    {
        if (instance is { } manager)
            yield return manager.LoadTable(table => manager.file_bundle = table);
    }

    public static void UnLoadAssetBundle()
    {
        if (instance is not { file_bundle: not null } manager)
            return;

        manager.file_bundle = null;
        manager.UnloadTable?.Invoke();
    }

    private SoundFileTable ReadLocal()
    {
        try
        {
            if (ReadResource(ResourceName) is { } bytes)
                return TableRows.Read<SoundFileTable>(bytes);

            Trace.TraceWarning($"{ResourceName} is missing.");
        }
        catch (JsonException exception)
        {
            Trace.TraceWarning($"{ResourceName}: {exception.Message}");
        }

        return new SoundFileTable();
    }
}
