using Vivevu.Content.Sound.Voices;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Sound;

/// <summary>All cue sheets: music as bank and stream, effects and voices as banks, and how their groups are mixed.</summary>
public sealed class SoundProducts : IProductSource
{
    private static readonly string[] inputs =
        [SheetMaker.Folder, "src/Rules/Bundles/CueSheetFile.cs", "src/Rules/Bundles/CueEntry.cs", "src/Rules/Bundles/SoundConfig.cs"];

    // These pieces are heard before anything is downloaded, so a small sheet inside the game repeats them.
    private static readonly string[] firstPieces =
    [
        "BGM01_TITLE", "BGM02_UI_HOME", "BGM03_UI_QUEST01",
        "BGM10_ST_INGAME01", "BGM18_ST_CLEAR", "BGM57_OVER02", "BGM58_ST_INGAME_INTRO",
    ];

    // The later of two sheets with the same cue plays it, so the large one stands behind the small one.
    private static readonly SoundFileTable.Param
        firstMusic = new("BGM_PACK01", 0, is_bank: true, is_stream: true),
        music = new("BGM_PACK00", 0, is_bank: true, is_stream: true);

    private static readonly SoundFileTable.Param[] effects =
        [new("SE_PACK00", 1, true, false), new("SE_PACK01", 1, true, false), new("SE_AMBIENT_PACK00", 3, true, false)];

    public IEnumerable<Product> List(Project project)
    {
        var speakers = Speaker.Read(project.Text($"{SheetMaker.Folder}/voices.txt"));
        var maker = new Lazy<SheetMaker>(() => new SheetMaker(project));

        return
        [
            .. Music(music.cue_sheet, () => maker.Value.Music(maker.Value.Pieces)),
            .. Music(firstMusic.cue_sheet, () => maker.Value.Music(firstPieces)),
            .. effects.Select(row => Bank(ContentKind.Sound, row.cue_sheet, () => maker.Value.Effects(row.cue_sheet))),
            .. speakers.Select(speaker => Bank(ContentKind.Voice, speaker.Sheet, () => maker.Value.Voices(speaker))),
            Encrypted(ContentKind.Sound, "Vivevu" + SoundConfig.Extension, () => CheckedMix(project)),

            // Voices are fetched when they are first heard, except for those that came with the game.
            Product.Bundle(ContentKind.Table, "table_sound_file", [], () =>
                [new BundleAsset(
                    AssetType.Table,
                    "table_sound_file",
                    TableRows.Write(new SoundFileTable { listRaw = [firstMusic, music, .. effects] }))]),
            Product.File(ContentKind.App, "scriptable/system/table_sound_file", inputs, () => TableRows.Write(new SoundFileTable
            {
                listRaw = [firstMusic, .. effects, .. speakers.Select(speaker => new SoundFileTable.Param(speaker.Sheet, 2, true, false))],
            })),
        ];
    }

    private static IEnumerable<Product> Music(string name, Func<CueSheetFile> make)
    {
        var sheet = new Lazy<CueSheetFile>(make);

        return
        [
            Product.File(ContentKind.Sound, name + CueSheetFile.StreamExtension, inputs, () => sheet.Value.Body.ToArray()),
            Encrypted(ContentKind.Sound, name + CueSheetFile.BankExtension, () => (sheet.Value with { Body = default }).Write()),
        ];
    }

    private static Product Bank(ContentKind kind, string name, Func<CueSheetFile> make)
        => Encrypted(kind, name + CueSheetFile.BankExtension, () => make().Write());

    private static Product Encrypted(ContentKind kind, string name, Func<byte[]> make)
        => Product.File(kind, name, inputs, () => AssetBundleEncrypt.Encrypt(make())!);

    private static byte[] CheckedMix(Project project)
    {
        const string File = SheetMaker.Folder + "/mix.txt";

        try
        {
            _ = SoundConfig.Read(project.Text(File));
            return project.Bytes(File);
        }
        catch (FormatException exception)
        {
            throw new FaultException(File, 0, exception.Message);
        }
    }
}
