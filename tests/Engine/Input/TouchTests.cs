/*
 * Plays pointer presses, moves and releases into a World and checks which nodes hear of them, in
 * which order. Nodes made by Listener write their touch events to a shared log, and the tests
 * compare that log with the expected lines. Input is only queued by the pointer calls; the
 * handlers run when the world steps, so Tap, Drag and Hold step after each change. Many tests
 * concern quick or held touches on a place where a node has just vanished, appeared or moved.
 */
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Input;

public class TouchTests
{
    /// <summary>
    /// Cleared before each test, since NUnit by default runs all tests of a class on one instance.
    /// </summary>
    private readonly List<string> log = [];
    private World world = null!;

    [SetUp]
    public void Begin()
    {
        log.Clear();
        world = new World();
    }

    [Test]
    public void AClickShorterThanAFrameIsSeen()
    {
        Place("button", 100, 100);
        var pointer = world.Input.Pointer;
        // Both come before any step. The press must fill the first frame and the release wait for
        // the second, or the click would be lost.
        world.Input.PressPointer(new(100, 100));
        world.Input.ReleasePointer(new(100, 100));

        world.Step();
        Assert.That(pointer is { WentDown: true, IsDown: true, WentUp: false });

        world.Step();
        Assert.That(pointer is { WentDown: false, IsDown: false, WentUp: true });
        Assert.That(log, Is.EqualTo(new[] { "button down", "button up", "button clicked" }));
    }

    [Test]
    public void TheTopmostNodeCatchesTheTouch()
    {
        // Both nodes cover the same square. At first the one added later is on top; then a higher
        // Order outweighs that, and untouchable or inactive nodes let the touch through to what is
        // left.
        var back = Place("back", 100, 100);
        var front = Place("front", 100, 100);
        front.Alpha = 0;

        Assert.That(world.Input.FindAt(new(100, 100)), Is.SameAs(front), "unseen, but there");

        back.Order = 1;
        Assert.That(world.Input.FindAt(new(100, 100)), Is.SameAs(back));

        back.IsTouchable = false;
        Assert.That(world.Input.FindAt(new(100, 100)), Is.SameAs(front));

        front.IsActive = false;
        Assert.That(world.Input.FindAt(new(100, 100)), Is.Null);
    }

    [Test]
    public void ATouchFollowsTurnedAndScaledNodes()
    {
        // Scaled to 200 by 10 and turned upright, the node covers x 95 to 105 and y 0 to 200. So
        // (100, 190) hits, while (190, 100) would hit only if the turn were ignored.
        var node = Place("node", 100, 100);
        node.Size = new(100, 10);
        node.Scale = new(2, 1);
        node.Rotation = 90;

        Assert.That(world.Input.FindAt(new(100, 190)), Is.SameAs(node));
        Assert.That(world.Input.FindAt(new(190, 100)), Is.Null);
    }

    [Test]
    public void APressThatBecomesADragClicksNothing()
    {
        var list = Place("list", 100, 100, drags: true);
        list.Add(Listener("row", drags: false));

        // The press lands on the row, which has no drag handlers, so the drag goes to the list
        // around it. The row is let go before the drag begins, and coming back to the starting
        // point doesn't bring its click back.
        Drag(new(100, 100), new(100, 130), new(100, 100));

        Assert.That(
            log, Is.EqualTo(new[] { "row down", "row up", "list drag began", "list dragged 30", "list dragged -30", "list drag ended" }));
    }

    [Test]
    public void AShakyFingerStillClicks()
    {
        var list = Place("list", 100, 100, drags: true);
        list.Add(Listener("row", drags: false));

        // A move of (4, 3) is 5 long, too short to become a drag.
        Drag(new(100, 100), new(104, 103));

        Assert.That(log, Is.EqualTo(new[] { "row down", "row up", "row clicked" }));
    }

    [Test]
    public void ADragGoesToWhomItIsMeantFor()
    {
        var pages = Place("pages", 100, 100, drags: true);
        // Both nodes lie under the finger, so only the direction decides: (30, 10) is for the
        // pages, (10, 30) for the list inside them.
        pages.Touch.TakesDrag = static way => Math.Abs(way.X) > Math.Abs(way.Y);
        var list = pages.Add(Listener("list", drags: true));
        list.Touch.TakesDrag = static way => Math.Abs(way.Y) > Math.Abs(way.X);

        Drag(new(100, 100), new(130, 110));
        Drag(new(100, 100), new(110, 130));

        Assert.That(log.Where(line => line.EndsWith("began")), Is.EqualTo(new[] { "pages drag began", "list drag began" }));
    }

    [Test]
    public void ACancelledPressLetsGoOfAllAndClicksNothing()
    {
        Place("button", 100, 100);
        Place("list", 300, 300, drags: true);

        world.Input.PressPointer(new(100, 100));
        // Cancelled before the first step, the press still gives a matching down and up, but the
        // later release must not turn it into a click.
        world.Input.CancelPress();
        world.Step(0.1f);
        world.Input.ReleasePointer(new(100, 100));
        world.Step();
        Assert.That(log, Is.EqualTo(new[] { "button down", "button up" }));

        log.Clear();
        world.Input.PressPointer(new(300, 300));
        world.Input.MovePointer(new(300, 330));
        world.Input.CancelPress();
        world.Step(0.1f);
        // The finger still moves after the cancel, and the list must hear no more of it.
        world.Input.MovePointer(new(300, 360));
        world.Step();
        Assert.That(log, Is.EqualTo(new[] { "list drag began", "list dragged 30", "list drag ended" }));
    }

    [Test]
    public void ALongPressClicksAlsoWhileTimeStandsStill()
    {
        Place("node", 100, 100);
        // Stops the world's time, so the press has to be handled apart from it.
        world.Time.Scale = 0;

        Hold(0.6f);
        Assert.That(log, Is.EqualTo(new[] { "node down", "node up", "node clicked" }));
    }

    /// <summary>
    /// The first tap closes the popup and lays the screen bare. A second tap counts only if it
    /// comes late enough (0.6 s) or far enough away (110); after 0.3 s and 20 aside it is taken for
    /// the rest of a double tap.
    /// </summary>
    [TestCase(0.3f, 20, false)]
    [TestCase(0.6f, 0, true)]
    [TestCase(0.1f, 110, true)]
    public void TheSecondTapOfADoubleTapDoesNothingToWhatCameUnderTheFinger(float pause, float aside, bool counts)
    {
        var popup = Place("popup", 300, 300);
        Place("screen", 300, 300).Size = new(400, 400);
        popup.BringToFront();
        popup.Touch.Clicked = _ => popup.IsActive = false;

        Tap(300, 300);
        world.Step(pause);
        Tap(300 + aside, 300);

        Assert.That(log.Contains("screen clicked"), Is.EqualTo(counts));
        Assert.That(log.Contains("screen down"), Is.EqualTo(counts), "a press begins nothing either");
    }

    /// <summary>
    /// The field lies under a popup that the first tap closes. A press held there for 0.4 s reaches
    /// the field late, as a down at the finger's present place, 320 and not 300. After 0.2 s, or if
    /// the field can be clicked, it hears nothing, not even an up.
    /// </summary>
    [TestCase(false, 0.2f, false)]
    [TestCase(false, 0.4f, true)]
    [TestCase(true, 0.4f, false)]
    public void WhoHoldsOnBehindAClosedPopupCanAimThereButClicksNothing(bool clicks, float seconds, bool counts)
    {
        var popup = Place("popup", 300, 300);
        var field = Place("field", 300, 300);
        // Without a click handler the field is something to aim at, not a button.
        field.Touch.Clicked = clicks ? field.Touch.Clicked : null;
        field.Touch.Down = pointer => log.Add($"aims at {pointer.Place.X}");
        popup.BringToFront();
        popup.Touch.Clicked = _ => popup.IsActive = false;
        Tap(300, 300);
        log.Clear();

        world.Input.PressPointer(new(300, 300));
        world.Step();
        world.Input.MovePointer(new(320, 300));
        world.Step(seconds);
        world.Input.ReleasePointer(new(320, 300));
        world.Step();

        Assert.That(log, Is.EqualTo(counts ? new[] { "aims at 320", "field up" } : []));
    }

    [Test]
    public void AHeldPressLeavesAPopupAloneThatCameOverIt()
    {
        var (popup, field) = (Place("popup", 300, 300), Place("field", 300, 300));
        field.Touch.Clicked = null;
        popup.BringToFront();
        popup.Touch.Clicked = _ => popup.IsActive = false;
        Tap(300, 300);
        log.Clear();

        world.Input.PressPointer(new(300, 300));
        world.Step(0.1f);
        // The popup returns while the press is still waiting to reach the field. From then on
        // neither may get it, though the finger stays down for 0.6 s in all.
        popup.IsActive = true;
        world.Step(0.5f);

        Assert.That(log, Is.Empty);
    }

    /// <summary>
    /// The field's down brings the button up under the finger. After a hold of 0.1 s, itself a tap,
    /// the next tap is taken for its second half and ignored; after 0.4 s it clicks the button.
    /// </summary>
    [TestCase(0.1f, false)]
    [TestCase(0.4f, true)]
    public void AButtonThatAnAimHasBroughtTakesATapAtOnceUnlessTheAimWasATapToo(float aimSeconds, bool counts)
    {
        var button = Place("button", 100, 100);
        var field = Place("field", 100, 100);
        button.BringToFront();
        button.IsActive = false;
        (field.Touch.Down, field.Touch.Clicked) = (_ => button.IsActive = true, null);

        // Hold presses at (100, 100), so both nodes must be placed there.
        Hold(aimSeconds);
        Tap(100, 100);

        Assert.That(log.Contains("button clicked"), Is.EqualTo(counts));
    }

    [Test]
    public void AButtonTakesADoubleTapUnlessTheFirstClickHasTakenItAway()
    {
        var button = Place("button", 300, 300);

        Tap(300, 300);
        Tap(300, 300);
        Assert.That(log.Count(line => line == "button clicked"), Is.EqualTo(2));

        // A popup that comes back at once may ask something else.
        button.IsActive = false;
        // One step with the button gone is enough: although it is back before the tap, that tap is
        // ignored and the count stays at 2.
        world.Step();
        button.IsActive = true;
        Tap(300, 300);
        Assert.That(log.Count(line => line == "button clicked"), Is.EqualTo(2));
    }

    [Test]
    public void QuickTapsTurnACarouselOnAndOn()
    {
        var first = Place("first", 300, 300);
        var second = Place("second", 450, 300);
        // The second node slides under the finger but was there to be seen all along, so the quick
        // second tap counts, unlike one on something a closed popup has uncovered.
        first.Touch.Clicked = _ => (first.Position, second.Position) = (new(150, 300), new(300, 300));

        Tap(300, 300);
        Tap(300, 300);
        Assert.That(log, Does.Contain("second clicked"));
    }

    /// <summary>
    /// The longer axis gives the direction: (-200, 199) goes left. At a tie, (200, -200), the
    /// vertical one wins. A stroke of 187 is too short to count.
    /// </summary>
    [TestCase(200, 0, 1, 0)]
    [TestCase(-200, 199, -1, 0)]
    [TestCase(200, -200, 0, -1)]
    [TestCase(187, 0, 0, 0)]
    public void AQuickStrokeIsAFlick(float x, float y, float directionX, float directionY)
    {
        var flicked = Vector2.Zero;
        Place("node", 300, 300).Touch.Flicked = direction => flicked = direction;

        Drag(new(300, 300), new(300 + x, 300 + y));

        Assert.That(flicked, Is.EqualTo(new Vector2(directionX, directionY)));
    }

    /// <summary>
    /// With a single place Drag makes no moves, which leaves press, step, release, step.
    /// </summary>
    private void Tap(float x, float y) => Drag(new Vector2(x, y));

    /// <summary>
    /// Needs at least one place. Each move gets its own step, so Travel reports one leg at a time,
    /// such as 30 and then -30.
    /// </summary>
    private void Drag(params Vector2[] places)
    {
        world.Input.PressPointer(places[0]);
        world.Step();

        foreach (var place in places.Skip(1))
        {
            world.Input.MovePointer(place);
            world.Step();
        }

        world.Input.ReleasePointer(places[^1]);
        world.Step();
    }

    private void Hold(float seconds)
    {
        world.Input.PressPointer(new(100, 100));
        world.Step(seconds);
        world.Input.ReleasePointer(new(100, 100));
        world.Step();
    }

    /// <summary>
    /// Anchored at the bottom left, a node's position is in the same coordinates as the pointer's,
    /// so pressing at (x, y) hits its middle.
    /// </summary>
    private Node Place(string name, float x, float y, bool drags = false)
    {
        var node = world.Root.Add(Listener(name, drags));
        node.Anchor = Corner.BottomLeft;
        node.Position = new(x, y);
        return node;
    }

    private Node Listener(string name, bool drags)
    {
        var node = new Node { Name = name, Size = new(80, 80) };

        // A dragging node gets no down, up or click handlers, so a press on it logs nothing until
        // the drag begins.
        if (drags)
        {
            node.Touch.DragBegan = _ => log.Add($"{name} drag began");
            node.Touch.Dragged = pointer => log.Add($"{name} dragged {pointer.Travel.Y}");
            node.Touch.DragEnded = _ => log.Add($"{name} drag ended");
            return node;
        }

        node.Touch.Down = _ => log.Add($"{name} down");
        node.Touch.Up = _ => log.Add($"{name} up");
        node.Touch.Clicked = _ => log.Add($"{name} clicked");
        return node;
    }
}
