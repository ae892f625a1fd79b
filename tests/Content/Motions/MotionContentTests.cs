using Vivevu.Content;
using Vivevu.Content.Pictures;
using Vivevu.Engine;

namespace Vivevu.Tests.Content.Motions;

public class MotionContentTests
{
    /// <summary>Those that the game fills in itself stand as bare parts, so every named picture must be there.</summary>
    [Test]
    public void EveryMotionCanBeReadAndShown()
    {
        var content = Path.Combine(Project.FindRoot(AppContext.BaseDirectory), "content");
        var pictures = AllPictures.Read(content).SelectMany(atlas => atlas.Pictures).Select(picture => picture.Name).ToHashSet();
        string[] cues = [.. Enum.GetNames<SE_PACK00.Cue>(), .. Enum.GetNames<SE_PACK01.Cue>()];
        string[] files =
        [
            .. Directory.GetFiles(Path.Combine(content, "motions"), "*.txt", SearchOption.AllDirectories),
            .. Directory.GetFiles(Path.Combine(content, "effects"), "*.txt", SearchOption.AllDirectories),
            .. Directory.GetFiles(Path.Combine(content, "movies"), "*.txt", SearchOption.AllDirectories),
        ];

        Assert.Multiple(() =>
        {
            foreach (var file in files)
            {
                var sheet = MotionReader.Read(Path.GetFileName(file), File.ReadAllText(file));
                var named = sheet.Parts.SelectMany(part => part.Sparks?.Pictures ?? [part.Picture ?? "none"]).Concat(sheet.Pictures);
                var sounds = sheet.States.SelectMany(state => state.Cues)
                    .Where(cue => cue.Kind == MotionCueKind.Sound).Select(cue => cue.Name);
                Assert.That(sounds.Except(cues), Is.Empty, file);
                Assert.That(named.Where(name => name != "none" && name[0] != '_').Except(pictures), Is.Empty, file);
            }
        });
    }
}
