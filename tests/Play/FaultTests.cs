/*
 * Breaks something on purpose in a running game and checks where the fault shows: in errors.log in
 * the game's data folder, in LoggedErrors, and in some cases as a popup on the screen. A logged
 * error fails the test it happens in, so a test that provokes one either announces it beforehand
 * with LoggedErrors.Expect or collects it afterwards with LoggedErrors.Take. Warnings reach the
 * file but not LoggedErrors. The last test does the same for a Session, which plays a written
 * drive and has to end at the first logged error.
 */
using System.Collections;
using Microsoft.Data.Sqlite;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Play;

/// <summary>Nothing fails in silence: it reaches the log, and with that fails drives and tests.</summary>
public class FaultTests
{
    /// <summary>
    /// The key is text that the logged error must contain, and the action makes the mistake, with
    /// the current scene at hand for those that need a node.
    /// </summary>
    private static readonly Dictionary<string, Action<Node>> mistakes = new()
    {
        ["Comon_Simple"] = _ => PopupManager.instance!.Open("Comon_Simple"),
        ["picture \"buton\""] = scene => scene.Add(new Sprite("buton")),
        ["motion \"eff_tuch\""] = _ => Motions.Shared.Make("eff_tuch"),
        ["motion state \"lantern/swya\""] = scene => scene.Add(new MotionPlayer(LastingMotions.Find("lantern"))).Play("swya"),
        ["cue \"ALL_BUTON\""] = _ => SoundManager.PlaySe("ALL_BUTON"),
        ["text key \"comon_yes\""] = _ => TextTable.Get("comon_yes"),
        ["404\nbubbles"] = scene => AssetBundleManager.instance!.CachAssetBundle(scene, null, AB_Category.Main, "bubbles"),
        ["bg_nowhere"] = scene => AssetBundleManager.instance!.GetAssetBundle<Picture>(scene, null, AB_Category.Main, "bg_nowhere"),
    };

    [Test]
    public void UnknownNamesAreLoggedOnceAndTheGameGoesOn()
    {
        using var game = new TestGame();

        foreach (var (words, makeMistake) in mistakes)
        {
            makeMistake(SceneInitializeBase.instance!);
            // The missing bundles are only noticed once the server has answered 404, so the game
            // has to run on before the log is read.
            game.Wait(0.5f);

            // Take also empties the list, so a count of one in each round proves that this mistake
            // was logged once and that the one before left nothing behind.
            Assert.That(LoggedErrors.Take(), Has.Count.EqualTo(1).And.All.Contain(words));
            Assert.That(ReadLog(game.DataFolder), Does.Contain(words));
        }

        Assert.That(PopupManager.instance!.IsOpen(), Is.False);
    }

    [Test]
    public void ExceptionsInTasksAndHooksEndInOneSystemError()
    {
        LoggedErrors.Expect("broken task");
        LoggedErrors.Expect("broken frame");
        using var game = new TestGame();

        // Break throws after its first yield, so the exception comes out when the game resumes the
        // task.
        game.World.Root.Run(Break());
        game.Until(TextTable.Get("system_error"));
        // This fault comes while the popup of the first one is still open, so a single live popup
        // below shows that a second wasn't stacked on it.
        game.World.Root.Add(new BrokenNode());
        game.Wait(1);

        Assert.That(game.World.Root.All<PopupBase>().Count(popup => popup.IsLive), Is.EqualTo(1));
        Assert.That(ReadLog(game.DataFolder), Does.Contain("broken task").And.Contain("broken frame"));
        game.Tap(TextTable.Get("common_exit")).Until(() => game.HasQuit);

        static IEnumerator Break()
        {
            yield return null;
            throw new InvalidOperationException("broken task");
        }
    }

    [Test]
    public void TheServersOwnErrorsReachTheLog()
    {
        LoggedErrors.Expect("Server: UserData failed");
        LoggedErrors.Expect("status 500");
        using var game = new TestGame();
        // Without pooling, disposing the connection really closes the file. It is disposed before
        // the game, as using variables end in reverse order.
        using var database = new SqliteConnection($"Data Source={Path.Combine(game.DataFolder, "server", "server.db")};Pooling=False");
        database.Open();
        // With the table renamed under the running server, its next look at the accounts fails
        // inside the server and not in the game.
        using var damage = new SqliteCommand("ALTER TABLE accounts RENAME TO lost", database);
        damage.ExecuteNonQuery();

        game.World.Root.Run(StaticAPI.IEGetUserData(game.World.Root));
        game.Until(TextTable.Get("www_error_retry"));

        Assert.That(ReadLog(game.DataFolder), Does.Contain("no such table: accounts"));
    }

    [Test]
    public void ALostConnectionIsOnlyAWarning()
    {
        using var game = new TestGame().ServerOff();

        AssetBundleManager.instance!.CachAssetBundle(game.World.Root, null, AB_Category.Main, "bg_pazzle_002");
        StaticFunctions.OpenWebview(game.Server.Address + "pages/terms");
        game.World.Root.Run(StaticAPI.IEGetUserData(game.World.Root));
        // The retry text belongs to the last call only. The extra second lets the bundle and the
        // page fail as well.
        game.Until(TextTable.Get("www_error_retry")).Wait(1);

        Assert.That(ReadLog(game.DataFolder), Does.Contain("Warning").And.Contain("bg_pazzle_002").And.Contain("The page failed"));
        Assert.That(LoggedErrors.Take(), Is.Empty);
    }

    [TestCase(false)]
    [TestCase(true)]
    public void ADriveStopsAtTheFirstLoggedError(bool isFaulty)
    {
        var data = Directory.CreateTempSubdirectory("drive");
        var file = Path.Combine(data.FullName, "short.drive");
        File.WriteAllText(file, "wait 1\nwait 2");
        var story = new StringWriter();

        // The session has to end before the folder that holds its data is deleted.
        using (var session = new Session(TestGame.Usual(data.FullName) with { Drive = file }, story))
        {
            // The fault is planted before the drive begins. "wait 2" then appears in the story
            // only if the drive got past its first line.
            session.App.World.Root.Add(new Sprite(isFaulty ? "buton" : null));
            session.Play();

            Assert.That(session.HasFailed, Is.EqualTo(isFaulty));
            Assert.That(story.ToString(), Does.Contain(isFaulty ? "failed: There is no picture \"buton\"" : "wait 2"));
            Assert.That(LoggedErrors.Take(), Has.Count.EqualTo(isFaulty ? 1 : 0));
        }

        data.Delete(recursive: true);
    }

    private static string ReadLog(string folder) => File.ReadAllText(Path.Combine(folder, "errors.log"));

    private sealed class BrokenNode : Node
    {
        public override void Update(float seconds) => throw new InvalidOperationException("broken frame");
    }
}
