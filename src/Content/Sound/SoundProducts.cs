using Vivevu.Content.Sound.Voices;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Sound;

/// <summary>All cue sheets: music as bank and stream, effects and voices as banks, and how their groups are mixed.</summary>
public sealed class SoundProducts : IProductSource
{
    // These pieces are heard before anything is downloaded, so a small sheet inside the game repeats them.
    private static readonly string[] firstPieces =
        ["BGM01_TITLE", "BGM02_UI_HOME", "BGM03_UI_QUEST01", "BGM10_ST_INGAME01", "BGM18_ST_CLEAR", "BGM58_ST_INGAME_INTRO"];

    private static readonly string[] effectSheets = ["SE_PACK00", "SE_PACK01", "SE_AMBIENT_PACK00"];

    public IEnumerable<Product> List(Project project)
    {
        var maker = new Lazy<SheetMaker>(() => new SheetMaker(project));

        return
        [
            .. Music("BGM_PACK00", () => maker.Value.Music(maker.Value.Pieces)),
            .. Music("BGM_PACK01", () => maker.Value.Music(firstPieces)),
            .. effectSheets.Select(name => Bank(ContentKind.Sound, name, () => maker.Value.Effects(name))),
            .. Speaker.Read(project.Text($"{SheetMaker.Folder}/voices.txt"))
                .Select(speaker => Bank(ContentKind.Voice, $"VOICE_{speaker.Character:D3}", () => maker.Value.Voices(speaker))),
            Encrypted(ContentKind.Sound, "Vivevu" + SoundConfig.Extension, () => CheckedMix(project)),
        ];
    }

    private static IEnumerable<Product> Music(string name, Func<CueSheetFile> make)
    {
        var sheet = new Lazy<CueSheetFile>(make);

        return
        [
            Product.File(ContentKind.Sound, name + CueSheetFile.StreamExtension, [SheetMaker.Folder], () => sheet.Value.Body.ToArray()),
            Encrypted(ContentKind.Sound, name + CueSheetFile.BankExtension, () => (sheet.Value with { Body = default }).Write()),
        ];
    }

    private static Product Bank(ContentKind kind, string name, Func<CueSheetFile> make)
        => Encrypted(kind, name + CueSheetFile.BankExtension, () => make().Write());

    private static Product Encrypted(ContentKind kind, string name, Func<byte[]> make)
        => Product.File(kind, name, [SheetMaker.Folder], () => AssetBundleEncrypt.Encrypt(make())!);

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
