using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class WidgetTests : WorldTests
{
    [TestCase(RingGrid.GridType.Standerd, 100, 0, 0, -100)]
    [TestCase(RingGrid.GridType.Reversed, -100, 0, 0, -100)]
    [TestCase(RingGrid.GridType.Linner, -100, 0, 100, 0)]
    public void ARingGoesRoundInItsOrder(RingGrid.GridType type, float x1, float y1, float x2, float y2)
    {
        var ring = World.Root.Add(new RingGrid { type = type, Children = [new Node(), new Node(), new Node(), new Node()] });
        var places = ring.Children.Select(child => new Vector2(MathF.Round(child.LocalPosition.X), MathF.Round(child.LocalPosition.Y)))
            .ToArray();
        Assert.That(places[..3], Is.EqualTo(new[] { new Vector2(0, 100), new(x1, y1), new(x2, y2) }));
    }

    [Test]
    public void OneTabShowsItsPanel()
    {
        var tabs = Enumerable.Range(0, 3).Select(_ => new TabSystem.Tabs(new Button(), new Node())).ToArray();
        var changes = 0;
        var system = World.Root.Add(new TabSystem(tabs) { firstSelect = 1, onChangeTab = () => changes++ });
        tabs[2].tab.Click();

        Assert.That((system.currentId, changes), Is.EqualTo((2, 2)));
        Assert.That(tabs.Select(tab => tab.menuBase!.IsActive), Is.EqualTo(new[] { false, false, true }));
        Assert.That(tabs.Select(tab => tab.tab.IsEnabled), Is.EqualTo(new[] { true, true, false }));
    }

    [TestCase(0.4f, "click")]
    [TestCase(0.7f, "long end")]
    public void WhatIsHeldIsNotClicked(float seconds, string expected)
    {
        var log = new List<string>();
        var button = new Button(() => log.Add("click")) { Size = new(100, 100) };
        button.Add(new LongPressUI { onLongPress = () => log.Add("long"), onEndLongPress = () => log.Add("end") });
        World.Root.Add(button);

        Driver.Hold("375,667", seconds);
        Assert.That(string.Join(' ', log), Is.EqualTo(expected));
    }

    [Test]
    public void ACoverFadesOnWhileTheGameStands()
    {
        var fade = World.Root.Add(new FadeUI());
        World.Time.Scale = 0;
        Assert.That(World.Input.FindAt(new(100, 100)), Is.Null, "at rest it covers nothing");

        fade.Run(fade.IEFade(true, Color.White * 0.5f));
        Driver.Wait(0.15f);
        Assert.That(fade.Cover, Is.EqualTo(0.5f).Within(0.06));
        Assert.That(World.Input.FindAt(new(100, 100)), Is.Not.Null);

        Driver.Wait(0.3f);
        Assert.That((fade.Cover, fade.color.A), Is.EqualTo((1, 255)), "the colour itself is never transparent");

        fade.PlayReverse();
        Driver.Wait(0.4f);
        Assert.That(fade.Cover, Is.Zero);
    }

    [TestCase(0.3f, 0.7f)]
    [TestCase(9, 1.4f)]
    public void ACoverWaitsForLatePicturesButNotForEver(float lateSeconds, float goneAfter)
    {
        var fade = World.Root.Add(new FadeUI { Cover = 1 });
        World.ArePicturesLate = true;
        fade.After(lateSeconds, () => World.ArePicturesLate = false);

        fade.PlayReverse();
        Driver.Wait(0.25f);
        Assert.That(fade.Cover, Is.EqualTo(1));

        Driver.Wait(goneAfter - 0.25f);
        Assert.That(fade.Cover, Is.Zero);
    }

    [Test]
    public void ThePoolLendsWhatIsFreeAndEndsWhatIsNotItsOwn()
    {
        var pool = World.Root.Add(new ObjectPool(() => new Node(), awakeCreateCount: 1));
        var first = pool.GetObject(World.Root);
        var second = pool.GetObject(World.Root);
        Assert.That(pool.instanceCount, Is.EqualTo(2));

        pool.ReturnObject(first);
        Assert.That((first.Parent, first.IsActive), Is.EqualTo((pool, false)));
        Assert.That(pool.GetObject(World.Root), Is.SameAs(first));

        var stranger = World.Root.Add(new Node());
        pool.ReturnObject(stranger);
        World.Step();
        Assert.That(stranger.IsDestroyed);

        second.Destroy();
        World.Step();
        Assert.That(pool.GetObject(World.Root).IsDestroyed, Is.False);
    }

    [TestCase(10, 0, 1f)]
    [TestCase(10, 2, 0.636f)]
    [TestCase(10, 9, 0f)]
    [TestCase(3, 2, null)]
    public void TheChosenAnswerIsInSight(int options, int chosen, float? position)
    {
        var answers = World.Root.Add(new Dropdown([.. Enumerable.Range(0, options).Select(i => $"{i}")], 300) { value = chosen });
        Driver.Tap("choice");
        Assert.That(answers.list.IsActive);
        Assert.That(answers.list.Rect.Contains(answers.list.ToLocal(answers.list.Content.Children[chosen].WorldPosition)));

        if (position is not null)
            Assert.That(answers.list.VerticalPosition, Is.EqualTo(position).Within(0.01));
    }

    [Test]
    public void AMotionBeginsAnewEachTimeItsOwnerAppears()
    {
        var ends = 0;
        var owner = World.Root.Add(new Node());
        owner.Add(new AutoTween(AutoTween.Method.MoveToUI)
        {
            vecFrom = new(10, 0),
            vecTo = new(20, 0),
            time = 0.5f,
            easeType = Ease.Punch,
            onEndTween = () => ends++,
        });
        Driver.Wait(0.2f);
        owner.IsActive = false;
        Driver.Wait(1);
        owner.IsActive = true;
        Assert.That((owner.Position.X, ends), Is.EqualTo((10, 0)));

        Driver.Wait(0.6f);
        Assert.That((owner.Position.X, ends), Is.EqualTo((20, 1)), "whatever its easing, it ends where it should");
    }

    [TestCase(AutoTween.Loop.Loop, 25)]
    [TestCase(AutoTween.Loop.PingPong, 75)]
    public void ALoopingMotionTellsOfEachRound(AutoTween.Loop loop, float place)
    {
        var ends = 0;
        var owner = World.Root.Add(new Node());
        owner.Add(new AutoTween(AutoTween.Method.MoveToUI) { vecTo = new(100, 0), loopType = loop, onEndTween = () => ends++ });
        Driver.Wait(3.25f);

        Assert.That(ends, Is.EqualTo(3));
        Assert.That(owner.Position.X, Is.EqualTo(place).Within(6));
    }

    [Test]
    public void AViewCarriesAThingForWhoeverFindsIt()
    {
        var view = World.Root.Add(new Node { Children = [new ObjectController()] });
        var carrier = view.Find<ObjectController>()!;
        Assert.That(carrier.GetData<string>(), Is.Null);

        carrier.data = "lantern";
        Assert.That(carrier.GetData<string>(), Is.EqualTo("lantern"));
        Assert.That(carrier.GetData<Node>, Throws.TypeOf<InvalidCastException>());
    }

    [Test]
    public void OnlyTheAnswerThatWasGivenActs()
    {
        var log = new List<string>();
        var popups = World.Root.Add(new PopupManager());
        Ask();
        Driver.Wait(0.5f).Tap("b").Wait(0.5f);
        Ask();
        Driver.Wait(0.5f).Back().Wait(0.5f);
        Assert.That((string.Join(' ', log), popups.IsOpen()), Is.EqualTo(("b", false)));

        void Ask() => popups.Open<PopupCommonAgree>("Common_Agree")!.Setup("?", "", ("a", () => log.Add("a")), ("b", () => log.Add("b")));
    }
}
