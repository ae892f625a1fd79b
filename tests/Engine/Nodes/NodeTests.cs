/*
 * Checks how nodes live in a tree: when their hooks run, where anchors and new parents put them,
 * how they are ordered and what happens when one fails. Hooks run only for nodes that belong to a
 * world, and destroying takes effect when the world steps. Witness nodes write their hooks to one
 * shared list, which shows the order across parent and child.
 */
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Nodes;

public class NodeTests
{
    [Test]
    public void HooksFollowTheLifeOfANode()
    {
        var log = new List<string>();
        var world = new World();
        // The tree is built before it joins the world, so all hooks run during this Add, the
        // parent's before the child's.
        var parent = world.Root.Add(new Witness("a", log) { Children = [new Witness("b", log)] });
        Assert.That(log, Is.EqualTo(new[] { "a created", "a enabled", "b created", "b enabled" }));

        log.Clear();
        world.Step();
        // A second step, to show that nodes are started only once.
        world.Step();
        Assert.That(log, Is.EqualTo(new[] { "a started", "b started" }));

        log.Clear();
        // Switching the parent reaches the child too, without creating or starting either of them
        // again.
        parent.IsActive = false;
        parent.IsActive = true;
        Assert.That(log, Is.EqualTo(new[] { "a disabled", "b disabled", "a enabled", "b enabled" }));

        log.Clear();
        parent.Destroy();
        Assert.That(parent.IsAlive(), "until the end of the frame");
        Assert.That(log, Is.Empty);

        world.Step();
        Assert.That(parent.IsAlive(), Is.False);
        // Disabling goes from the parent down, destroying from the child up, so a parent is still
        // there when its children end.
        Assert.That(log, Is.EqualTo(new[] { "a disabled", "b disabled", "b destroyed", "a destroyed" }));
        Assert.That(world.Root.Children, Has.None.SameAs(parent));
    }

    [Test]
    public void SwitchedOffNodesWaitForTheirHooks()
    {
        var log = new List<string>();
        var world = new World();
        var node = new Witness("a", log) { IsActive = false };
        world.Root.Add(node);
        world.Step();
        Assert.That(log, Is.Empty);

        // Creation was put off until now, the first time the node is active in a world.
        node.IsActive = true;
        Assert.That(log, Is.EqualTo(new[] { "a created", "a enabled" }));
    }

    [Test]
    public void AnchorsTieANodeToItsParent()
    {
        var child = new Node { Anchor = Corner.TopRight, Pivot = Corner.TopRight, Position = new(-10, -20), Size = new(30, 40) };
        var stretched = new Node { FillsParent = true };
        var parent = new Node { Size = new(200, 100), Position = new(500, 500), Children = [child, stretched] };
        var world = new World();
        world.Root.Add(parent).Anchor = Corner.BottomLeft;

        // The parent is centred on (500, 500), so its top right corner is (600, 550). From there
        // the child's own top right corner is moved by (-10, -20).
        Assert.That(child.WorldPosition, Is.EqualTo(new Vector2(590, 530)));
        Assert.That(stretched.Size, Is.EqualTo(parent.Size));

        parent.Size = new(400, 100);
        // Twice the width moves the right edge from 600 to 700, and the child goes along.
        Assert.That(child.WorldPosition, Is.EqualTo(new Vector2(690, 530)));
        Assert.That(stretched.Size, Is.EqualTo(parent.Size));

        // Moves only the lower left corner inwards, which takes 5 off each side length and leaves
        // the other corner alone.
        stretched.OffsetMin = new(5, 5);
        Assert.That(stretched.Size, Is.EqualTo(new Vector2(395, 95)));
        Assert.That(stretched.OffsetMax, Is.EqualTo(Vector2.Zero));
    }

    [Test]
    public void ANewParentCanLeaveTheNodeInItsPlace()
    {
        var world = new World();
        var node = new Node { Position = new(30, 0), Size = new(10, 10), Rotation = 30 };
        var small = world.Root.Add(new Node { Scale = new(0.5f), Position = new(100, 50), Children = [node] });
        var turned = world.Root.Add(new Node { Rotation = 90, Position = new(-80, 10), Size = new(70, 20) });
        var corners = Corners(node);

        // The old parent halves and the new one turns by 90 degrees, so place, rotation and scale
        // must all be converted for the corners to stay.
        node.MoveTo(turned);

        var moved = Corners(node);
        for (var i = 0; i < 4; i++)
            Assert.That(Vector2.Distance(moved[i], corners[i]), Is.LessThan(0.01f));

        Assert.That(small.Children, Is.Empty);
    }

    [Test]
    public void ANodeCantStandBelowItself()
    {
        var child = new Node();
        var parent = new Node { Children = [child] };

        Assert.Throws<InvalidOperationException>(() => child.Add(parent));
        Assert.Throws<InvalidOperationException>(() => child.Add(child));
        // The refused calls must leave the tree as it was.
        Assert.That(child.Parent, Is.SameAs(parent));
    }

    [Test]
    public void HigherOrdersAreDrawnInFront()
    {
        var parent = new Node { Children = [new Node { Name = "top", Order = 5 }, new Node { Name = "a" }, new Node { Name = "b" }] };

        // Top was added first but comes last, in front of the others; a and b share an order and
        // keep the sequence in which they were added.
        Assert.That(parent.Children.InDrawOrder().Select(node => node.Name), Is.EqualTo(new[] { "a", "b", "top" }));
    }

    [Test]
    public void AnErrorAtANodesEndReachesTheWorldAndOthersEndAllTheSame()
    {
        var world = new World();
        var errors = new List<Exception>();
        world.Failed += errors.Add;
        // The broken node is destroyed first, so its exception would stop the second one from
        // ending if it weren't caught and passed to Failed.
        Node[] nodes = [world.Root.Add(new BrokenEnd()), world.Root.Add(new Node())];

        Array.ForEach(nodes, node => node.Destroy());
        world.Step(seconds: 0.1f);

        Assert.That((errors.Count, nodes[1].IsDestroyed), Is.EqualTo((1, true)));
    }

    /// <summary>
    /// Gives the corners in world coordinates, in a fixed order around the rectangle, so that two
    /// calls can be compared one by one.
    /// </summary>
    private static Vector2[] Corners(Node node)
    {
        var (min, max) = (node.Rect.Min, node.Rect.Max);
        return [node.ToWorld(min), node.ToWorld(new(min.X, max.Y)), node.ToWorld(max), node.ToWorld(new(max.X, min.Y))];
    }

    private sealed class BrokenEnd : Node
    {
        protected override void OnDestroyed() => throw new InvalidDataException();
    }

    private sealed class Witness : Node
    {
        private readonly List<string> log;

        public Witness(string name, List<string> log)
        {
            Name = name;
            this.log = log;
        }

        protected override void OnCreated() => log.Add($"{Name} created");

        protected override void OnEnabled() => log.Add($"{Name} enabled");

        protected override void OnStarted() => log.Add($"{Name} started");

        protected override void OnDisabled() => log.Add($"{Name} disabled");

        protected override void OnDestroyed() => log.Add($"{Name} destroyed");
    }
}
