using Vivevu.Play;

namespace Vivevu.Tests.Play;

public sealed class DriveFileReadingTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("drive");

    public void Dispose() => folder.Delete(recursive: true);

    [Test]
    public void IncludedLinesStandInPlaceAndARestartPartsThem()
    {
        Write("days/night.steps", "wait 2");
        Write("days/day.steps", "wait 1\nrestart\ninclude night.steps");

        Assert.That(DriveFile.Runs(Write("life", "back\ninclude days/day.steps\ntree")), Is.EqualTo(["back\nwait 1\n", "wait 2\ntree\n"]));
    }

    [TestCase("include life", "includes itself")]
    [TestCase("include nothing", "There is no file")]
    public void BadIncludeIsTold(string line, string words)
        => Assert.That(() => DriveFile.Runs(Write("life", line)), Throws.TypeOf<OptionException>().With.Message.Contains(words));

    private string Write(string name, string lines)
    {
        var file = new FileInfo(Path.Combine(folder.FullName, name));
        file.Directory!.Create();
        File.WriteAllText(file.FullName, lines);
        return file.FullName;
    }
}
