using System.Formats.Tar;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Vivevu.Content;

namespace Vivevu.Tests.Content;

/// <summary>Beside the tests' npm lies what it brings, and without that it fails, as when offline.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase), Platform(Exclude = "Win")]
public sealed class NpmPackageTests : IDisposable
{
    private readonly string path = Environment.GetEnvironmentVariable("PATH")!;
    private readonly string folder = Directory.CreateTempSubdirectory("npm").FullName;

    public NpmPackageTests()
    {
        var npm = Path.Combine(folder, "npm");
        File.WriteAllText(npm, "#!/bin/sh\ncp \"$0.tgz\" .\n");

        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(npm, UnixFileMode.UserRead | UnixFileMode.UserExecute);

        Environment.SetEnvironmentVariable("PATH", $"{folder}:{path}");
    }

    private string Kept => Path.Combine(folder, "cache", "lamp");

    public void Dispose()
    {
        Environment.SetEnvironmentVariable("PATH", path);
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void FetchedFileIsKeptAndOneThatWasDamagedSinceComesAnew()
    {
        Assert.That(Bring, Throws.InstanceOf<FaultException>().With.Message.Contains("Go online").And.Message.Contains(Path.GetDirectoryName(Kept)));

        Pack("light");
        Assert.That(Bring(), Is.EqualTo("light"));

        File.WriteAllText(Kept, "lig");
        Assert.That(Bring(), Is.EqualTo("light"));

        File.Delete(Path.Combine(folder, "npm.tgz"));
        Assert.That(Bring(), Is.EqualTo("light"), "nothing needs to be fetched");
    }

    [TestCase("another lamp", 1)]
    [TestCase("light", 0.5)]
    public void WrongOrCutDownloadStopsTheBuildAndIsNotKept(string content, double part)
    {
        Pack(content);

        using (var parcel = File.OpenWrite(Path.Combine(folder, "npm.tgz")))
            parcel.SetLength((long)(parcel.Length * part));

        Assert.That(Bring, Throws.InstanceOf<FaultException>().With.Message.Contains("lamp came damaged or changed"));
        Assert.That(Kept, Does.Not.Exist);
    }

    private string Bring()
        => File.ReadAllText(new NpmPackage(
            "lamps@1", Path.GetDirectoryName(Kept)!,
            new PackedFile("lights/lamp", "lamp", Convert.ToHexStringLower(SHA256.HashData("light"u8)))).Find("lamp"));

    private void Pack(string content)
    {
        using var parcel = new TarWriter(new GZipStream(File.Create(Path.Combine(folder, "npm.tgz")), CompressionLevel.Fastest));
        parcel.WriteEntry(new UstarTarEntry(TarEntryType.RegularFile, "package/lights/lamp")
        {
            DataStream = new MemoryStream(Encoding.UTF8.GetBytes(content)),
        });
    }
}
