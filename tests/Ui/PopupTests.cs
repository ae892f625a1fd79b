/*
 * Checks the life of popups under a PopupManager: opening, closing, reuse, preloading, answers and
 * guards. Begin prepares a fresh manager for each test and registers the "Test" template, which
 * makes a Witness. Witnesses and the answers given to Ask write to the shared log, so its order
 * tells what happened and when. Opening and closing take time, and the waits of half a second let
 * one motion end before the next step.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class PopupTests : WorldTests
{
    /// <summary>
    /// Witnesses hold this very list, so it is cleared between tests and not replaced.
    /// </summary>
    private readonly List<string> log = [];
    private PopupManager popups = null!;

    [SetUp]
    public void Begin()
    {
        log.Clear();
        World.Root.Add(new PopupCriticalParent());
        popups = World.Root.Add(new PopupManager { Templates = new Templates(typeof(PopupManager).Assembly) });
        popups.Templates.Add("Test", () => new Witness(log));
    }

    [Test]
    public void APopupOpensWorksClosesAndIsUsedAgain()
    {
        popups.Open("Test", out var popup);
        // A close during the opening is dropped, not put off: the popup is still there half a
        // second later.
        popup!.Close();
        Assert.That(popup.isAnimation, "busy with its opening");

        Driver.Wait(0.5f);
        Assert.That(log, Is.EqualTo(new[] { "opened" }));
        Assert.That(popup.isAnimation, Is.False, "the early close was dropped");

        // The second call meets a popup that is already closing and adds no second "closed".
        // IsOpen stays true until the motion has ended.
        popup.Close();
        popup.Close();
        Assert.That(popups.IsOpen());

        Driver.Wait(0.5f);
        Assert.That(log, Is.EqualTo(new[] { "opened", "closed" }));
        Assert.That(popups.IsOpen(), Is.False);

        // The name is found whatever its case, and the closed popup is handed out again instead of
        // a new one.
        popups.Open("test", out var again);
        Assert.That(again, Is.SameAs(popup));
        Driver.Wait(0.5f);
        Assert.That(log, Has.Count.EqualTo(3), "opened again, with its motion");
    }

    [Test]
    public void ASlowDoubleTapAgreesToNothing()
    {
        var answers = 0;
        var question = popups.OpenSelectable("？", "？", "はい", "いいえ", okAction: () => answers++);
        Driver.Wait(0.1f);
        // The place is kept, so both taps can be aimed at the same spot whatever the popup is
        // doing.
        var place = question.All<GameButton>().Single(button => button.Text == "はい").WorldPosition;

        // The first tap falls at about 0.4 seconds, within the opening, and is lost. The second
        // comes after 0.5 and counts, so there is one answer and the popup closes.
        Driver.Wait(0.3f).Tap(place.X, place.Y).Wait(0.1f).Tap(place.X, place.Y).Wait(0.5f);
        Assert.That((answers, popups.IsOpen()), Is.EqualTo((1, false)), "only the tap after the first half second counts");
    }

    [Test]
    public void TheSameNameTwiceIsTwoPopups()
    {
        // A popup is reused only once it is closed; while the first is open, the same name makes
        // another.
        popups.Open("Test", out var first);
        popups.Open("Test", out var second);
        Assert.That(second, Is.Not.SameAs(first));

        Driver.Wait(0.5f);
        popups.CloseAll();
        Driver.Wait(0.5f);
        Assert.That(popups.IsOpen(), Is.False);
    }

    [Test]
    public void APopupThatEndsItselfIsNotUsedAgain()
    {
        var first = (Witness)popups.Open<PopupBase>("Test")!;
        // The witness destroys itself in OnClosed, so the manager must not hand it out again and
        // has to make a new one.
        first.EndsItself = true;
        Driver.Wait(0.5f);
        first.Close();

        while (popups.IsOpen())
            World.Step();

        Assert.That(popups.Open<PopupBase>("Test"), Is.Not.SameAs(first));
    }

    [Test]
    public void PopupsMoveWhileTheGameIsHalted()
    {
        // The popup's motions have to run on time that ignores the scale, or it would neither open
        // nor close here. IsHalting follows the popup and not the scale: it ends with the popup
        // although the scale is still 0.
        World.Time.Scale = 0;
        popups.Open("Test", out var popup);
        Assert.That(popups.IsHalting);

        Driver.Wait(0.5f);
        popup!.Close();
        Driver.Wait(0.5f);
        Assert.That(log, Has.Member("closed"));
        Assert.That(popups.IsHalting, Is.False);
    }

    [Test]
    public void CriticalPopupsStayWhenTheOthersGo()
    {
        popups.Open("Test", out _);
        popups.Open("Test", out _, isCritical: true);
        // DropAll comes before either popup has opened. The ordinary one goes without OnOpened or
        // OnClosed, so the single "opened" belongs to the critical one.
        popups.DropAll();
        Driver.Wait(0.5f);

        Assert.That(popups.IsOpen());
        Assert.That(log, Is.EqualTo(new[] { "opened" }), "the dropped one vanished without a word");
    }

    [Test]
    public void AnAnswerActsOnceThePopupHasClosed()
    {
        Ask();
        // The answer is kept until the popup has closed, and the second tap, in the middle of the
        // screen, changes nothing. The log is therefore empty at first and then gets the answer
        // before "close".
        Driver.Tap("はい").Tap(375, 667);
        Assert.That(log, Is.Empty);

        Driver.Wait(0.5f);
        Assert.That(log, Is.EqualTo(new[] { "ok", "close" }));

        Ask();
        // The back key counts as the second answer, "no".
        Driver.Wait(0.5f).Back().Wait(0.5f);
        Assert.That(log.Skip(2), Is.EqualTo(new[] { "no", "close" }));
    }

    [Test]
    public void APopupMadeAheadStaysUnseenAndIsTheOneThatOpens()
    {
        var made = 0;
        // The counter goes up each time the template is run. It stays at 1 through two calls of
        // PreLoad and one of Open, so the popup made ahead is the one that opens.
        popups.Templates.Add("Heavy", () => new Witness(log) { Order = ++made });
        popups.PreLoad("Heavy");
        popups.PreLoad("Heavy");
        Driver.Wait(0.5f);
        Assert.That((popups.IsOpen(), log.Count, made), Is.EqualTo((false, 0, 1)));

        popups.Open("Heavy");
        Driver.Wait(0.5f);
        Assert.That((popups.IsOpen(), log.Count, made), Is.EqualTo((true, 1, 1)));
    }

    [Test]
    public void KeptDialogsActAsTheyWereWritten()
    {
        popups.OpenSelectable(new PopupParameterSelectable("title", "text", "more", "enough")
        {
            isClosedCallOK = false,
            okAction = () => log.Add("more"),
            noAction = () => log.Add("enough"),
            closeAction = () =>
                popups.OpenSimple(new PopupParameterSimple("title", "text", "read") { closeAction = () => log.Add("read") }),
        });

        foreach (var button in (string[])["more", "more", "enough", "read"])
        {
            Driver.Wait(0.6f);
            Driver.Tap(button);
        }

        Driver.Wait(0.5f);
        Assert.That(log, Is.EqualTo(new[] { "more", "more", "enough", "read" }));
        Assert.That(popups.IsOpen(), Is.False);
    }

    [Test]
    public void TapsDuringTheOpeningDontCount()
    {
        Ask();
        Driver.Wait(0.1f);
        // Tapping by place puts the tap at 0.1 seconds, during the opening. Had it counted, the
        // log would begin with "ok".
        var yes = Driver.Sight.Find("はい")[0];
        Driver.Tap(yes.WorldPosition.X, yes.WorldPosition.Y).Wait(0.5f);
        Driver.Tap("いいえ").Wait(0.5f);
        Assert.That(log, Is.EqualTo(new[] { "no", "close" }));
    }

    [Test]
    public void ARoutineWaitsForItsOwnPopupOnly()
    {
        var own = PopupManager.Show<CommonSimple>();
        // The routine waits for the Closed of its own popup, so the end of another one must not
        // wake it.
        var waiting = World.Root.Run(new[] { own.Closed }.GetEnumerator());
        popups.Open("Test", out var other);
        Driver.Wait(0.5f);
        other!.Close();
        Driver.Wait(0.5f);
        Assert.That(waiting.IsRunning);

        popups.Open("Test", out _);
        own.CloseThen(() => log.Add("first"));
        // The popup is already closing, so this second action is dropped and only "first" is
        // logged.
        own.CloseThen(() => log.Add("second"));
        Driver.Wait(0.5f);
        Assert.That(waiting.IsRunning, Is.False, "though another popup is still open");
        Assert.That(log, Has.Member("first").And.No.Member("second"));
    }

    [Test]
    public void AGuardShieldsTheScreenButNotThePopupsThatOpenMeanwhile([Values] bool diesWithItsOwner)
    {
        var screen = World.Scenes.Lasting.Add(new Node { FillsParent = true });
        // The button answers both a tap in the middle and the back key, so each input that gets
        // through the guard adds one "button".
        screen.Add(new IconButton("icon_close", () => log.Add("button")) { AnswersBack = true });
        var owner = screen.Add(new Node());
        owner.RunGuarded(new[] { Wait.Seconds(5) }.GetEnumerator());

        Driver.Tap(375, 667).Back();
        Ask();
        // The popup opened under the guard can be answered. Once it has closed, the guard still
        // holds back the tap and the key.
        Driver.Tap("はい").Wait(0.5f).Tap(375, 667).Back();
        Assert.That(log, Is.EqualTo(new[] { "ok", "close" }));

        if (diesWithItsOwner)
            owner.Destroy();

        // The guard lasts as long as its routine, 5 seconds, but destroying the owner lifts it at
        // once.
        Driver.Wait(diesWithItsOwner ? 0.1f : 5).Tap(375, 667).Back();
        Assert.That(log.Skip(2), Is.EqualTo(new[] { "button", "button" }));
    }

    private void Ask() => popups.OpenSelectable(
        "もういちど あそぶ？", "しつもん", "はい", "いいえ",
        okAction: () => log.Add("ok"), noAction: () => log.Add("no"), closeAction: () => log.Add("close"));

    private sealed class Witness(List<string> log) : PaperPopup("", 400)
    {
        public bool EndsItself { get; set; }

        protected override void OnOpened() => log.Add("opened");

        /// <summary>
        /// These two run when a motion has ended, not when Open or Close is called, which is what
        /// the order of the log relies on.
        /// </summary>
        protected override void OnClosed()
        {
            base.OnClosed();
            log.Add("closed");

            if (EndsItself)
                Destroy();
        }
    }
}
