using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class PopupTests
{
    private readonly List<string> log = [];
    private World world = null!;
    private PopupManager popups = null!;
    private Driver driver = null!;

    [SetUp]
    public void Begin()
    {
        log.Clear();
        world = new World();
        driver = new Driver(world);
        world.Root.Add(new PopupCriticalParent());
        popups = world.Root.Add(new PopupManager { Templates = new Templates(typeof(PopupManager).Assembly) });
        popups.Templates.Add("Test", () => new Witness(log));
    }

    [TearDown]
    public void End() => world.Dispose();

    [Test]
    public void APopupOpensWorksClosesAndIsUsedAgain()
    {
        popups.Open("Test", out var popup);
        popup!.Close();
        Assert.That(popup.isAnimation, "busy with its opening");

        driver.Wait(0.5f);
        Assert.That(log, Is.EqualTo(new[] { "opened" }));
        Assert.That(popup.isAnimation, Is.False, "the early close was dropped");

        popup.Close();
        popup.Close();
        Assert.That(popups.IsOpen());

        driver.Wait(0.5f);
        Assert.That(log, Is.EqualTo(new[] { "opened", "closed" }));
        Assert.That(popups.IsOpen(), Is.False);

        popups.Open("test", out var again);
        Assert.That(again, Is.SameAs(popup));
        driver.Wait(0.5f);
        Assert.That(log, Has.Count.EqualTo(3), "opened again, with its motion");
    }

    [Test]
    public void TheSameNameTwiceIsTwoPopups()
    {
        popups.Open("Test", out var first);
        popups.Open("Test", out var second);
        Assert.That(second, Is.Not.SameAs(first));

        driver.Wait(0.5f);
        popups.CloseAll();
        driver.Wait(0.5f);
        Assert.That(popups.IsOpen(), Is.False);
    }

    [Test]
    public void APopupThatEndsItselfIsNotUsedAgain()
    {
        var first = (Witness)popups.Open<PopupBase>("Test")!;
        first.EndsItself = true;
        driver.Wait(0.5f);
        first.Close();

        while (popups.IsOpen())
            world.Step();

        Assert.That(popups.Open<PopupBase>("Test"), Is.Not.SameAs(first));
    }

    [Test]
    public void PopupsHaltThePuzzleAndMoveAllTheSame()
    {
        world.Scenes.Add("10_Pazzle", () => new Node());
        world.Scenes.Open("10_Pazzle");
        popups.Open("Test", out var popup);
        Assert.That(world.Time.Scale, Is.Zero);

        driver.Wait(0.5f);
        popup!.Close();
        driver.Wait(0.5f);
        Assert.That(log, Has.Member("closed"));
        Assert.That(world.Time.Scale, Is.EqualTo(1));
    }

    [Test]
    public void CriticalPopupsStayWhenTheOthersGo()
    {
        popups.Open("Test", out _);
        popups.Open("Test", out _, isCritical: true);
        popups.DropAll();
        driver.Wait(0.5f);

        Assert.That(popups.IsOpen());
        Assert.That(log, Is.EqualTo(new[] { "opened" }), "the dropped one vanished without a word");
    }

    [Test]
    public void AnAnswerActsOnceThePopupHasClosed()
    {
        Ask();
        driver.Tap("はい").Tap(375, 667);
        Assert.That(log, Is.Empty);

        driver.Wait(0.5f);
        Assert.That(log, Is.EqualTo(new[] { "ok", "close" }));

        Ask();
        driver.Wait(0.5f).Back().Wait(0.5f);
        Assert.That(log.Skip(2), Is.EqualTo(new[] { "no", "close" }));
    }

    [Test]
    public void TapsDuringTheOpeningDontCount()
    {
        Ask();
        driver.Wait(0.1f);
        var yes = driver.Sight.Find("はい")[0];
        driver.Tap(yes.WorldPosition.X, yes.WorldPosition.Y).Wait(0.5f);
        driver.Tap("いいえ").Wait(0.5f);
        Assert.That(log, Is.EqualTo(new[] { "no", "close" }));
    }

    private void Ask() => popups.OpenSelectable(
        "もういちど あそぶ？", "しつもん", "はい", "いいえ",
        okAction: () => log.Add("ok"), noAction: () => log.Add("no"), closeAction: () => log.Add("close"));

    private sealed class Witness(List<string> log) : PaperPopup("", 400)
    {
        public bool EndsItself { get; set; }

        protected override void OnOpened() => log.Add("opened");

        protected override void OnClosed()
        {
            base.OnClosed();
            log.Add("closed");

            if (EndsItself)
                Destroy();
        }
    }
}
