using System.Globalization;
using Vivevu.Content.Sound.Output;
using Vivevu.Content.Sound.Voices;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Sound;

/// <summary>The command "sound": writes Ogg files to listen to, and lists them in sounds.tsv.</summary>
public static class SoundCommand
{
    private const string Head = "cue\tseconds\tloop_start\tloop_end\tloudness";

    /// <summary>Makes the cues whose names hold a text. "VOICE_007" gives all that character 7 can say.</summary>
    public static int Run(string output, string name)
    {
        var project = new Project(Project.FindRoot(Environment.CurrentDirectory), Path.Combine(output, "cache"));
        Directory.CreateDirectory(output);

        try
        {
            var maker = new SheetMaker(project);
            var lines = Sheets(project, maker, name).SelectMany(sheet => sheet.Cues.Select(cue => Write(output, sheet, cue)));
            File.WriteAllLines(Path.Combine(output, "sounds.tsv"), [Head, .. lines]);
            return 0;
        }
        catch (FaultException exception)
        {
            Console.Error.WriteLine(exception.Message);
            return 1;
        }
    }

    private static IEnumerable<CueSheetFile> Sheets(Project project, SheetMaker maker, string name)
    {
        if (name.StartsWith("VOICE_"))
            return Speaker.Read(project.Text($"{SheetMaker.Folder}/voices.txt"))
                .Where(speaker => name.Contains($"{speaker.Character:D3}")).Select(maker.Voices);

        return [maker.Music(maker.Pieces.Where(piece => piece.Contains(name))), .. maker.EffectSheets.Select(
            sheet => maker.Effects(sheet, name))];
    }

    private static string Write(string output, CueSheetFile sheet, CueEntry cue)
    {
        File.WriteAllBytes(Path.Combine(output, cue.Name + ".ogg"), sheet.Sound(cue).Span);
        return string.Create(
            CultureInfo.InvariantCulture, $"{cue.Name}\t{(double)cue.Length / Clip.Rate:0.000}\t{cue.LoopStart}\t{cue.LoopEnd}\t{cue.Loudness:0.0}");
    }
}
