using Vivevu.Engine;

namespace Vivevu.Stories;

/// <summary>Up to three figures on the upper edge of the message window. They make room for each other.</summary>
public sealed class Ensemble : Node
{
    private const float SmallScale = 0.68f;
    private const float Offstage = 560;

    // By the number of figures: how large they are, and how far from the middle the outer ones stand.
    private static readonly (float Scale, float Side)[] arrangements = [(1.2f, 140), (1.14f, 186), (0.9f, 244)];

    private readonly List<StoryActor> actors = [];

    public Ensemble() => IsAtTop = false;

    public bool IsSmall { get; set; }

    public bool IsAtTop
    {
        get;
        set
        {
            field = value;
            Anchor = value ? Corner.Top : Corner.Bottom;
            Position = new Vector2(0, MessageWindow.UpperEdge(value) + 4);
        }
    }

    public void Enter(StoryActor actor)
    {
        actors.Add(Add(actor));
        Arrange();
        actor.Appear(actor.Spot == Spot.C ? actor.Goal - new Vector2(0, 70) : new Vector2(SideOf(actor) * Offstage, 0));
    }

    public void Move(string who, Spot spot, Mood? mood)
    {
        if (FindActor(who) is not { } actor)
            return;

        actor.Spot = spot;
        actor.Feel(mood);
        Arrange();
    }

    public void Leave(string who)
    {
        if (FindActor(who) is not { } actor)
            return;

        actors.Remove(actor);
        actor.Leave(new Vector2((actor.Spot == Spot.L ? -1 : 1) * Offstage, 0));
        Arrange();
    }

    /// <summary>The narrator dims nobody; a voice from elsewhere dims all.</summary>
    public StoryActor? GiveWordTo(string who, Mood? mood)
    {
        var speaker = FindActor(who);

        foreach (var actor in actors)
            actor.IsLit = actor == speaker || who.Length == 0;

        speaker?.BringToFront();
        speaker?.Feel(mood);
        return speaker;
    }

    private static int SideOf(StoryActor actor) => (int)actor.Spot - (int)Spot.C;

    private StoryActor? FindActor(string who) => actors.Find(actor => actor.Name == who);

    private void Arrange()
    {
        var (scale, side) = arrangements[Math.Clamp(actors.Count, 1, arrangements.Length) - 1];

        foreach (var actor in actors)
        {
            // Beside one other, the one in the middle steps away from them.
            var x = actor.Spot == Spot.C && actors.Count == 2 ? -actors.Sum(SideOf) * side * 0.75f : SideOf(actor) * side;
            actor.StandAt(new Vector2(x, 0), IsSmall ? SmallScale : scale);
        }
    }
}
