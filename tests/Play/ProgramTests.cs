/*
 * Checks how the program starts: its data folder, its command line and the completeness of its
 * installed content. Some tests run the real program through RealGame and judge it by its screen
 * texts, exit code and error output. The others call Options, Installation and LoginWarmUp
 * directly, which needs no process. Tests that write to disk use temporary paths and remove them
 * at the end.
 */
using Vivevu.Play;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Wire;

namespace Vivevu.Tests.Play;

public class ProgramTests
{
    [Test]
    public void GameReachesItsServerPastAProxyAndKeepsItsFolderToItself()
    {
        var data = Directory.CreateTempSubdirectory("program");

        try
        {
            // The proxy is a port on this machine, and the exemptions are emptied in both
            // spellings so that none is inherited from the machine that runs the test.
            using var game = new RealGame(data.FullName, ("http_proxy", "http://127.0.0.1:9"), ("no_proxy", ""), ("NO_PROXY", ""));
            game.Until("タップで はじめる");

            // The first game is still running on this folder, so the second has to end with 1. The
            // first must then go on playing undisturbed.
            using (var second = new RealGame(data.FullName))
                Assert.That(second.ExitCode(), Is.EqualTo(1));

            game.Do("tap 375,600");
            game.Until("同意する");
        }
        finally
        {
            // The game was disposed on leaving the try block, so its process has ended before its
            // folder is deleted.
            data.Delete(recursive: true);
        }
    }

    [Test]
    public void HalfACopyOfTheDatabaseThatMayFillTheDiskIsDeletedAtTheStart()
    {
        var data = Directory.CreateTempSubdirectory("program");
        var half = Path.Combine(data.CreateSubdirectory("server").FullName, "server.db.old.new");
        // The leftover has to lie there before the program starts, because the title showing is
        // taken as the sign that the cleanup is done.
        File.WriteAllText(half, "half");

        using (var game = new RealGame(data.FullName))
            game.Until("タップで はじめる");

        Assert.That(half, Does.Not.Exist);
        data.Delete(recursive: true);
    }

    [Test]
    public void DataFolderThatCannotBeMadeEndsTheGameWithASentence()
    {
        var file = Path.GetTempFileName();

        try
        {
            // A folder can't be made beneath a path that is a file.
            using var game = new RealGame(Path.Combine(file, "data"));
            Assert.That(game.ExitCode(), Is.EqualTo(1));
            // ExitCode comes first because it also waits for the rest of the error output. The
            // text "   at " begins the lines of a .NET stack trace, which a player shouldn't see.
            Assert.That(game.Errors, Does.StartWith("The data folder").And.Not.Contain("   at "));
        }
        finally
        {
            File.Delete(file);
        }
    }

    [Test]
    public void DriveAndAnotherTimeKeepOffThePlayersOwnFolder()
    {
        var own = Options.Read([]);
        var drive = new Options { Drive = "some.drive" };
        Assert.That(own.BeginsAnew, Is.False);
        Assert.That(drive.Data, Is.Not.EqualTo(own.Data));
        Assert.That(drive.BeginsAnew);

        // Only Restarts differs from the drive above, so it alone turns BeginsAnew off, while the
        // folder stays the same.
        var restarted = drive with { Restarts = 1 };
        Assert.That(restarted.Data, Is.EqualTo(drive.Data));
        Assert.That(restarted.BeginsAnew, Is.False, "the drive goes on with what is there");

        var given = Options.Read(["--time", "2031-07-10", "--data", "folder"]);
        Assert.That(given.Data, Is.EqualTo("folder"));
        Assert.That(given.BeginsAnew, Is.False, "a folder that was given keeps what it holds");
    }

    [Test]
    public void CopyOfTheGameThatWasCutShortIsNoticed()
    {
        var content = Directory.CreateTempSubdirectory("content");
        var whole = TestGame.Usual("data");

        try
        {
            Assert.That(Installation.FindMissing(whole), Is.Null);

            // The fonts are copied first so that the missing app folder is what gets reported.
            // Each later step supplies what was missing or damages one more file, so the order of
            // the steps matters.
            var fonts = Directory.CreateDirectory(Installation.FontFolder(content.FullName)).FullName;

            foreach (var font in Directory.GetFiles(Installation.FontFolder(whole.Content), "*.ttf"))
                File.Copy(font, Path.Combine(fonts, Path.GetFileName(font)));

            var broken = whole with { Content = content.FullName };
            Assert.That(Installation.FindMissing(broken), Does.Contain("app"));

            foreach (var kind in (ContentKind[])[ContentKind.App, ContentKind.Data, ContentKind.Page])
                content.CreateSubdirectory(kind.Folder);

            var assets = content.CreateSubdirectory(Path.Combine(ApiAddress.Assets, ContentKind.Main.Folder)).FullName;
            // The check list has an entry for lamp, but the file written next holds just the four
            // bytes of "half".
            File.WriteAllText(Path.Combine(assets, ContentKind.Main.CheckList!), "lamp:1:10\n");
            File.WriteAllText(Path.Combine(assets, "lamp"), "half");
            Assert.That(Installation.FindMissing(broken), Does.EndWith("lamp"));

            // Cuts the font to half its length. The lamp is still broken, yet the message now has
            // to end with the font.
            using (var last = File.OpenWrite(Path.Combine(fonts, "900.ttf")))
                last.SetLength(last.Length / 2);

            Assert.That(Installation.FindMissing(broken), Does.EndWith("900.ttf"));
        }
        finally
        {
            content.Delete(recursive: true);
        }
    }

    /// <summary>
    /// There is no assertion: the test passes if the awaited task completes without throwing.
    /// </summary>
    [Test]
    public async Task LoginWarmUpThatFailsDisturbsNobody()
        => await LoginWarmUp.Run(server: "no address", assets: "nowhere");

    /// <summary>
    /// Lines are split at single spaces, so "--data " becomes the option followed by an empty
    /// value, and the message has to name the option.
    /// </summary>
    [TestCase("--open nonsense", "nonsense")]
    [TestCase("--opne 02_Menu", "--opne")]
    [TestCase("--time noon", "noon")]
    [TestCase("--data ", "--data")]
    public void OptionThatCannotBeUnderstoodIsTold(string line, string word)
        => Assert.That(() => Options.Read(line.Split(' ')), Throws.InstanceOf<OptionException>().With.Message.Contains(word));

    [Test]
    public void ServerOnAnotherMachineMustBeEncrypted()
    {
        // The host is another machine, so plain http is refused, and the message has to mention
        // https.
        Assert.That(
            () => Options.Read(["--server", "http://festival:5000/"]), Throws.InstanceOf<OptionException>().With.Message.Contains("https"));
        Assert.That(Options.Read(["--server", "https://festival:5001/"]).Server!.Port, Is.EqualTo(5001));
    }
}
