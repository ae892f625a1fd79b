using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Vivevu.Rules.Wire;

namespace Vivevu.Tests.Server;

public class CrashTests
{
    [Test]
    public void NothingThatWasAnsweredIsLostWhenTheServerIsKilled()
    {
        var folder = Directory.CreateTempSubdirectory("crash");

        try
        {
            Caller player;
            long spent = 0;

            using (var server = Open(folder, out var address))
            {
                player = Caller.Begin(address);
                var key = player.Start();

                // It dies while others still ask, so that a transaction is cut in the middle.
                var asking = Task.Run(() =>
                {
                    while (Spend(player, ref key))
                        Interlocked.Increment(ref spent);
                });

                SpinWait.SpinUntil(() => Interlocked.Read(ref spent) >= 3, TimeSpan.FromSeconds(20));
                server.Kill();
                server.WaitForExit();
                asking.Wait();
            }

            using (var server = Open(folder, out var address))
            {
                using var again = new Caller(address) { Id = player.Id, Key = player.Key };
                var prime = (int)again.Data(CallNames.UserData)["user_data"]!["currency_prime"]!;
                server.Kill();
                server.WaitForExit();

                // The last one may have been done without its answer getting out.
                Assert.That(300 - prime, Is.InRange(10 * spent, 10 * (spent + 1)));
            }

            player.Dispose();
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    // Alone it runs with its own runtime settings, and the word filter needs the Japanese culture.
    [Test]
    public void TheServerAloneTakesAName()
    {
        var folder = Directory.CreateTempSubdirectory("alone");
        using var server = Open(folder, out var address);

        try
        {
            using var player = Caller.Begin(address);
            var answer = player.Send(CallNames.ProfileSet, new() { ["name"] = "こよい", ["message"] = "", ["home_bg"] = 1 });

            Assert.That(answer.Status, Is.EqualTo(HttpStatusCode.OK));
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
            folder.Delete(recursive: true);
        }
    }

    [Test]
    public void SecondServerLeavesTheFirstOnesFolderAlone()
    {
        var folder = Directory.CreateTempSubdirectory("alone");
        using var first = Open(folder, out _);
        using var second = Open(folder, out var address);
        second.WaitForExit();
        first.Kill();
        first.WaitForExit();
        folder.Delete(recursive: true);

        Assert.That((address, second.ExitCode), Is.EqualTo(((string?)null, 1)));
        Assert.That(second.StandardError.ReadToEnd(), Does.Contain("another one"));
    }

    [Test]
    public void TheServerAloneTellsOfADamagedDatabase()
    {
        var folder = Directory.CreateTempSubdirectory("alone");
        File.WriteAllText(Path.Combine(folder.FullName, "server.db"), "no database");
        using var server = Open(folder, out _);
        server.Kill();
        var told = server.StandardError.ReadToEnd();
        server.WaitForExit();
        folder.Delete(recursive: true);

        Assert.That(told, Does.Contain("server.db.damaged-1"));
    }

    [Test, Platform("Linux")]
    public void TheServerAloneHoldsFewerConnectionsThanFiles()
    {
        var folder = Directory.CreateTempSubdirectory("alone");
        using var server = Open(folder, out var address, "sh", "-c", "ulimit -n 1024; exec \"$0\" \"$@\"");
        var idle = Enumerable.Range(0, 600).Select(_ => new TcpClient("127.0.0.1", new Uri(address).Port)).ToList();

        try
        {
            Assert.That(idle[^1].Client.Poll(TimeSpan.FromSeconds(5), SelectMode.SelectRead), "the last one is turned away");
            Assert.That(server.HasExited, Is.False);
        }
        finally
        {
            idle.ForEach(connection => connection.Dispose());
            server.Kill();
            server.WaitForExit();
            folder.Delete(recursive: true);
        }
    }

    [Test]
    public void HalfACopyThatAKillHasLeftIsDeletedAtTheStart()
    {
        var folder = Directory.CreateTempSubdirectory("alone");
        var half = Path.Combine(folder.FullName, "server.db.old.new");
        File.WriteAllText(half, "half");
        using var server = Open(folder, out _);
        var isThere = File.Exists(half);
        server.Kill();
        server.WaitForExit();
        folder.Delete(recursive: true);

        Assert.That(isThere, Is.False);
    }

    [Test, Platform("Linux")]
    public void LogThatCannotBeWrittenChangesNoAnswer()
    {
        var folder = Directory.CreateTempSubdirectory("alone");
        using var server = Open(folder, out var address, "sh", "-c", "exec \"$0\" \"$@\" 2>/dev/full");

        try
        {
            using var player = Caller.Begin(address);
            player.Key = "wrong";
            Assert.That(player.Send(CallNames.UserData).Status, Is.EqualTo(HttpStatusCode.Unauthorized));
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
            folder.Delete(recursive: true);
        }
    }

    private static bool Spend(Caller player, ref string key)
    {
        try
        {
            var reply = player.Ask(CallNames.InGameContinue, new() { ["ingame_key"] = key });
            key = (string?)reply["data"]?["ingame_key"] ?? "";
            return (int)reply["returnCode"]! == 0;
        }
        catch (HttpRequestException)
        {
            return false;
        }
    }

    /// <param name="shell">Starts the server instead of this program.</param>
    private static Process Open(DirectoryInfo folder, out string address, params string[] shell)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Vivevu.Server.dll");
        string[] command = [.. shell, "dotnet", program, folder.FullName, BuiltContent.Folder, "--urls", "http://127.0.0.1:0"];
        var server = Process.Start(new ProcessStartInfo(command[0], command[1..])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;

        address = server.StandardOutput.ReadLine()!;
        return server;
    }
}
