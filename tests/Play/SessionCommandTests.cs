/*
 * Tries the drive commands that set up and inspect a session, such as give, reach, note, open and
 * server slow. Each test starts a TestGame of its own, sends commands through its methods or as
 * raw lines, and compares the screen, the client's data and the server's account. A command that
 * can't be carried out throws a DriveException, which several tests expect.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Tests.Play;

public class SessionCommandTests
{
    [Test]
    public void HomeOpensWithNothingInTheWay()
    {
        using var game = new TestGame();
        game.Wait(3).Expect("つぎは ステージ 1");

        Assert.That(PopupManager.instance!.IsOpen(), Is.False);
    }

    [Test]
    public void WhatIsGivenAndReachedIsThereAtOnceAndAfterARestart()
    {
        using var game = new TestGame();
        // Account is a copy, so the gift below doesn't change the values kept here.
        var before = game.Account;

        game.Give("prime", 500).Give("nakama:50").Reach(20);
        Assert.That(UserData.currency_prime_free, Is.EqualTo(before.Purse.Free + 500));

        game.Restart().Expect("つぎは ステージ 20");
        Assert.That(game.Account.Id, Is.EqualTo(before.Id));
        Assert.That(game.Account.Units.List[^1].Kind, Is.EqualTo(50));

        // Reaching stage 20 has to open all gates of chapter 1, and those of chapter 2 whose
        // end_id_stage is below 5. Their order doesn't matter.
        var passed = game.Tables.Stage.dataBarrier.Values.Where(
            gate => gate.id_chapter == 1 || gate is { id_chapter: 2, end_id_stage: < 5 });
        Assert.That(game.Account.Stages.OpenBarriers, Is.EquivalentTo(passed.Select(gate => gate.id_data)));
    }

    [Test]
    public void NoteFailsWhereAScreenReadsDifferentlyAfterARestart()
    {
        using var game = new TestGame();
        // The second note reads the same after the restart and passes. The money given afterwards
        // makes the third one differ.
        game.Do("note purse HeaderUI").Restart().Do("note purse HeaderUI").Give("money", 1).Wait(2);

        Assert.That(() => game.Do("note purse HeaderUI"), Throws.TypeOf<DriveException>().With.Message.Contains("3,001"));
        Assert.That(() => game.Do("note other"), Throws.TypeOf<DriveException>().With.Message.Contains("wasn't noted"));
    }

    [Test]
    public void SceneCheckNamesTheScenesWithoutAShot()
    {
        using var game = new TestGame();
        // Home has its shot and Quiz has none, so only Quiz may be named.
        game.Do("shot home").Open(SceneName.Quiz);

        Assert.That(
            () => game.Do("all-scenes"),
            Throws.TypeOf<DriveException>().With.Message.Contains(SceneName.Quiz).And.Message.Not.Contains(SceneName.Home));
    }

    [Test]
    public void OpenFindsTheSceneOfAMenu()
    {
        using var game = new TestGame();
        game.Open("MenuList_02_Config").Open("Menu_Push").Expect("Menu_Push");

        Assert.That(game.Scene, Is.EqualTo(SceneName.MenuList));
    }

    [Test]
    public void SlowServerAnswersLateWhileFramesGoOn()
    {
        using var game = new TestGame();
        var start = game.Now;
        game.ServerSlow(5).Give("money", 1);

        // Now is the game's own clock in whole seconds, so the range leaves one second beyond the
        // delay.
        Assert.That(game.Now - start, Is.InRange(5, 6));
    }

    [Test]
    public void WrongWordsAreRefused()
    {
        using var game = new TestGame();

        // One game takes all the lines, so a refused command must leave it able to read the next.
        // The line is passed as the message to show which one was accepted.
        foreach (var line in (string[])["give gold 1", "give nakama:99999 1", "reach 9999", "open Nowhere", "server up", "clock 8"])
            Assert.That(() => game.Do(line), Throws.TypeOf<DriveException>(), line);
    }
}
