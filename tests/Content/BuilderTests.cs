using Vivevu.Content;
using Vivevu.Rules.Bundles;

namespace Vivevu.Tests.Content;

[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public class BuilderTests : IDisposable
{
    private readonly string root = Directory.CreateTempSubdirectory("vivevu").FullName;

    public BuilderTests()
    {
        foreach (var file in (string[])["AssetBundleEncrypt", "Bundle", "BundleFile"])
            Write($"src/Rules/Bundles/{file}.cs", "");

        Write("src/Rules/settings.json", "");
        Write("src/Tests/Content/x", "");
        Write("content/a.txt", "one");
        Write("content/b.txt", "two");
    }

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Test]
    public void OnlyWhatChangedIsMadeAgain()
    {
        Assert.That(Build().Made, Is.EqualTo(2));
        Assert.That(Build().Made, Is.Zero);

        Write("content/a.txt", "three");
        Assert.That(Build().Made, Is.EqualTo(1));

        File.Delete(Served("tables/android/b"));
        Assert.That(Build().Made, Is.EqualTo(1));
        Assert.That(File.Exists(Served("tables/android/b")));
    }

    [Test]
    public void CheckListNamesEachFileWithItsTrueSizeAndFollowsItsContent()
    {
        Build();
        var before = TableList();
        Write("content/a.txt", "other");
        Build();
        var after = TableList();

        Assert.That(before.Select(line => line.Name), Is.EqualTo(new[] { "a", "b" }));
        Assert.That(after[0].Size, Is.EqualTo(new FileInfo(Served("tables/android/a")).Length));
        Assert.That(after[0].Checksum, Is.Not.EqualTo(before[0].Checksum));
        Assert.That(after[1], Is.EqualTo(before[1]));
        Assert.That(File.ReadAllText(Served("voice/android/_soundCheckList")), Is.Empty, "kinds without files have a list too");
    }

    [Test]
    public void AFaultNamesItsPlaceAndLeavesTheOldListsStanding()
    {
        Build();
        var list = TableList();
        Write("content/b.txt", "FAULT");
        Write("content/a.txt", "new");

        var report = Build();

        Assert.That(report.Faults.Single().ToString(), Is.EqualTo("content/b.txt:1: no good"));
        Assert.That(TableList(), Is.EqualTo(list));
    }

    [Test]
    public void UndoingTheEditsOfAFaultyBuildBringsTheFormerFilesBack()
    {
        Build();
        var former = File.ReadAllBytes(Served("tables/android/a"));
        Write("content/a.txt", "new");
        Write("content/b.txt", "FAULT");
        Build();

        Write("content/a.txt", "one");
        Write("content/b.txt", "two");

        Assert.That(Build().Files, Is.EqualTo(2));
        Assert.That(File.ReadAllBytes(Served("tables/android/a")), Is.EqualTo(former));
    }

    [Test]
    public void AFileWithoutASourceGoesAway()
    {
        Build();
        File.Delete(Path.Combine(root, "content/b.txt"));

        Assert.That(Build().Files, Is.EqualTo(1));
        Assert.That(File.Exists(Served("tables/android/b")), Is.False);
    }

    [Test]
    public void ACacheSavesWorkAndStopsNoBuildWhenItIsDamagedOrWriteProtected()
    {
        var cache = Path.Combine(root, "cache");
        Build(cache);
        var good = File.ReadAllBytes(Served("tables/android/a"));

        foreach (var file in Directory.GetFiles(cache))
            File.WriteAllBytes(file, File.ReadAllBytes(file)[..^1]);

        Directory.Delete(Path.Combine(root, "out"), recursive: true);
        Assert.That(Build(cache).Faults, Is.Empty);
        Assert.That(File.ReadAllBytes(Served("tables/android/a")), Is.EqualTo(good));

        // Nothing can be written below a file.
        Directory.Delete(Path.Combine(root, "out"), recursive: true);
        Assert.That(Build(Path.Combine(root, "content/a.txt")).Faults, Is.Empty);
    }

    private BuildReport Build(string? cache = null)
        => new Builder(root, Path.Combine(root, "out"), [new TextTables()], cache: cache is null ? null : new BuildCache(cache)).Build();

    private IReadOnlyList<CheckLine> TableList()
        => CheckList.Read(File.ReadAllText(Served("tables/android/_checklist.crs")), isMedia: false);

    private string Served(string path) => Path.Combine(root, "out/assets", path);

    private void Write(string path, string text)
    {
        var full = Path.Combine(root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }

    private sealed class TextTables : IProductSource
    {
        public IEnumerable<Product> List(Project project) => project.Files("content").Select(file =>
            Product.Bundle(ContentKind.Table, Path.GetFileNameWithoutExtension(file), [file], () => project.Text(file) == "FAULT"
                ? throw new FaultException(file, 1, "no good")
                : [new BundleAsset(AssetType.Table, "rows", project.Bytes(file))]));
    }
}
