/*
 * Checks what SequenceManager does between two scenes: freeing and loading tables, redirecting a
 * beginner, carrying music over, and getting out of changes that hang or fail. Small Room scenes
 * take the place of real ones, so a test controls how long their preparation takes and how it goes
 * wrong. Most tests begin a change through Change, which also waits for the scene to arrive.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.App;

public class SequenceManagerTests
{
    private const BGM_PACK00.Cue Music = BGM_PACK00.Cue.BGM02_UI_HOME;

    private TestGame game = null!;

    [SetUp]
    public void Open()
    {
        game = new TestGame(SceneName.Title);
        game.World.Scenes.Add("first", () => new Room());
        game.World.Scenes.Add("second", () => new Room());
        // Its preparation never ends, so a change to this scene hangs until another takes over.
        game.World.Scenes.Add("stuck", () => new Room { Preparation = Wait.Until(() => false) });
        // The routine yields a string, which is nothing that can be waited for, so the failure
        // comes while the scene prepares itself.
        game.World.Scenes.Add("broken", () => new Room { Preparation = "no step of a routine" });
        // This one fails earlier, while the scene is being made.
        game.World.Scenes.Add("unmakeable", () => throw new InvalidOperationException("This scene can't be made."));
    }

    [TearDown]
    public void Close() => game.Dispose();

    [Test]
    public void OldTablesGoBetweenTheScenesAndNewOnesAreThereBeforeTheNext()
    {
        Change("first");
        var story = new List<(string, bool)>();
        SequenceManager.instance!.NextScene("second");

        // Steps frame by frame and notes only changes, so the list holds the order of events
        // whatever number of frames each stage lasts.
        while (SequenceManager.instance.isLoading)
        {
            game.Driver.Step();
            var now = (game.World.Scenes.Current, TipsTableManager.instance!.file is not null);

            if (story.LastOrDefault() != now)
                story.Add(now);
        }

        // The tables of the old scene last into the loading scene, are dropped there, and the new
        // ones are in place before the second scene opens.
        Assert.That(
            story,
            Is.EqualTo(new[] { ("first", true), ("99_Loading", true), ("99_Loading", false), ("99_Loading", true), ("second", true) }));
    }

    /// <summary>
    /// Only step 1 combined with the menu is redirected, to the quest. The shop opens at step 1 as
    /// well, and from step 2 on the menu does too.
    /// </summary>
    [TestCase(0, "02_Menu", "02_Menu")]
    [TestCase(1, "02_Menu", "20_Quest")]
    [TestCase(1, "09_Shop", "09_Shop")]
    [TestCase(2, "02_Menu", "02_Menu")]
    public void TheFirstStageComesBeforeHome(int step, string wanted, string expected)
    {
        // The game from Open goes, because the account has to be prepared before the player logs
        // in.
        game.Dispose();
        game = new TestGame(SceneName.MenuList, account =>
        {
            account.Tutorials.Step = step;

            if (step > 1)
                account.Stages.Record(1, 1, score: 0);
        });

        // Plain rooms under the real names suffice, as only the scene arrived at matters.
        foreach (var name in (string[])["02_Menu", "09_Shop", "20_Quest"])
            game.World.Scenes.Add(name, () => new Room());

        // The server knows how far the player is, whatever the game has missed.
        Tutorial.InitFlagMain(0);
        Change(wanted, expected);
    }

    [TestCase(true)]
    [TestCase(false)]
    public void OnlyLockedMusicIsLeftAlone(bool isLocked)
    {
        Change("first");

        if (isLocked)
            StaticFunctions.LockBGM();

        // Fallen silent, it can be heard again only if somebody starts it anew.
        game.Sound.Source((int)SoundManager.USE_GROUP_BGM).Stop();
        Change("second");
        // Locked means silent here: the stopped music isn't started again by this change, but it
        // is by the next.
        Assert.That(game.Sound.IsPlaying(Music.ToString()), Is.Not.EqualTo(isLocked));

        Change("first");
        Assert.That(game.Sound.IsPlaying(Music.ToString()), "a lock holds for one change");
    }

    [Test]
    public void NewChangeTakesOverFromOneThatHangs()
    {
        Change("first");
        SequenceManager.instance!.NextScene("stuck");
        // Ten seconds are long enough to show that the change isn't abandoned by itself.
        game.Driver.Wait(10);
        Assert.That(SequenceManager.instance.isLoading);

        Change("second");

        Assert.That(SequenceManager.instance.fadeUI.Cover, Is.Zero);
        // The scene that hung counts as the one left, although its change never finished.
        Assert.That(DeliveryDataManager.instance!.GetBackScene(), Is.EqualTo("stuck"));
    }

    /// <summary>
    /// The last name was never registered, so that scene fails already when it is looked up.
    /// </summary>
    [TestCase("broken")]
    [TestCase("unmakeable")]
    [TestCase("unknown")]
    public void SceneThatFailsEndsInAMessageInsteadOfTheDark(string scene)
    {
        SequenceManager.instance!.NextScene(scene);

        game.Driver.Until(TextTable.Get("system_error")).Wait(0.5f).Tap(TextTable.Get("common_exit")).Wait(1);

        Assert.That(game.HasQuit);
        LoggedErrors.Expect("System Error");
    }

    /// <summary>
    /// Expected is given only where the manager is to lead somewhere other than the wanted scene.
    /// </summary>
    private void Change(string name, string? expected = null)
    {
        SequenceManager.instance!.NextScene(name);
        game.UntilScene(expected ?? name);
    }

    private sealed class Room : SceneInitializeBase
    {
        public Room()
        {
            // Every room asks for the same piece, so a change between two rooms has no reason of
            // its own to switch music.
            bgmCue = Music;
            isGetUserDataToAPI = false;
        }

        public object? Preparation { get; init; }

        protected override IEnumerator IEInitScene()
        {
            yield return Preparation;
        }
    }
}
