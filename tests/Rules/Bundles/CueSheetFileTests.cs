/*
 * Checks that a cue sheet survives writing and reading, with or without its sound body, and that
 * cut or inconsistent files end in InvalidDataException. The tests start from the sheet that
 * MakeSheet builds and vary it by with-expressions or by cutting its bytes.
 */
using Vivevu.Rules.Bundles;

namespace Vivevu.Tests.Rules.Bundles;

public class CueSheetFileTests
{
    private static readonly ReadOnlyMemory<byte> bell = new byte[] { 1, 2, 3 }, gong = new byte[] { 4, 5 };

    /// <summary>
    /// Two of the three cues share the bell, so the body holds 3 + 2 = 5 bytes and not 8.
    /// </summary>
    private static CueSheetFile MakeSheet() => CueSheetFile.Of(
    [
        (new CueEntry("BELL", 1, 300) { LoopStart = 20, LoopEnd = 300, Leads = true, Loudness = -19.5f }, bell),
        (new CueEntry("GONG", 4, 200), gong),
        (new CueEntry("BELL_AGAIN", 1, 300), bell),
    ]);

    [Test]
    public void ComesBackAsItWas()
    {
        var sheet = MakeSheet();
        var read = CueSheetFile.Read(sheet.Write());

        Assert.That(read.Cues, Is.EqualTo(sheet.Cues));
        Assert.That(
            read.Cues.Select(cue => read.Sound(cue).ToArray()), Is.EqualTo(new[] { bell.ToArray(), gong.ToArray(), bell.ToArray() }));
        Assert.That(read.Body.Length, Is.EqualTo(5), "a shared sound lies there once");
    }

    [Test]
    public void AStreamedBankHoldsTheListAlone()
    {
        var read = CueSheetFile.Read((MakeSheet() with { Body = default }).Write());

        Assert.That(read.IsStreamed);
        Assert.That(read.Cues, Has.Count.EqualTo(3));
    }

    [Test]
    public void BrokenFilesAreRefused()
    {
        var bytes = MakeSheet().Write();

        for (var length = 0; length < bytes.Length; length++)
            Assert.That(() => CueSheetFile.Read(bytes[..length]), Throws.TypeOf<InvalidDataException>(), $"cut after {length} bytes");

        // The body is kept at five bytes, but this cue claims bytes 4 to 6, so its sound would run
        // past the end.
        var outside = MakeSheet() with { Cues = [new CueEntry("BELL", 1, 300) { Start = 4, Size = 3 }] };
        Assert.That(() => CueSheetFile.Read(outside.Write()), Throws.TypeOf<InvalidDataException>());
    }
}
