using Vivevu.Play;

namespace Vivevu.Tests.Play;

public class ProgramTests
{
    [Test]
    public void GameReachesItsServerPastAProxyAndKeepsItsFolderToItself()
    {
        var data = Directory.CreateTempSubdirectory("program");

        try
        {
            using var game = new RealGame(data.FullName, ("http_proxy", "http://127.0.0.1:9"), ("no_proxy", ""), ("NO_PROXY", ""));
            game.Until("タップで はじめる");

            using (var second = new RealGame(data.FullName))
                Assert.That(second.ExitCode(), Is.EqualTo(1));

            game.Do("tap 375,600");
            game.Until("同意する");
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    [Test]
    public void DataFolderThatCannotBeMadeEndsTheGameWithASentence()
    {
        var file = Path.GetTempFileName();

        try
        {
            using var game = new RealGame(Path.Combine(file, "data"));
            Assert.That(game.ExitCode(), Is.EqualTo(1));
            Assert.That(game.Errors, Does.StartWith("The data folder").And.Not.Contain("   at "));
        }
        finally
        {
            File.Delete(file);
        }
    }

    [Test]
    public async Task LoginWarmUpThatFailsDisturbsNobody()
        => await LoginWarmUp.Run(server: "no address", assets: "nowhere");

    [Test]
    public void ServerOnAnotherMachineMustBeEncrypted()
    {
        Assert.That(
            () => Options.Read(["--server", "http://festival:5000/"]), Throws.InstanceOf<OptionException>().With.Message.Contains("https"));
        Assert.That(Options.Read(["--server", "https://festival:5001/"]).Server!.Port, Is.EqualTo(5001));
    }
}
