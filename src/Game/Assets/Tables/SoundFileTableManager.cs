using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

/// <summary>Knows the cue sheets inside the game, and those of the server while the sounds are being loaded.</summary>
public sealed class SoundFileTableManager : TableManager<SoundFileTableManager, SoundFileTable>
{
    private static SoundFileTable? file_app;

    protected override string assetName => "table_sound_file";

    public static SoundFileTable GetLocal() => file_app ??= ShippedTable.Read<SoundFileTable>("table_sound_file");

    public static SoundFileTable? GetServer() => instance?.file;
}
