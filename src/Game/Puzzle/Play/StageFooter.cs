using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Play;

/// <summary>The bar at the foot of a stage, with a place for the items and one for the skill; above it the button that throws.</summary>
public sealed class StageFooter : Node
{
    public StageFooter(PazzleManager play)
    {
        Anchor = Corner.Bottom;
        Children =
        [
            new ShotButton(play) { Position = new(0, 212) },

            // On the ground's rail, where they hide no bubble.
            new FindCounter("piece_key", () => play.player.key) { Position = new(-266, 338) },
            new FindCounter("piece_coin", () => play.player.coin) { Position = new(132, 338) },

            // A tap that just misses a button must not throw.
            new Sprite("bar_bottom") { Pivot = Corner.Bottom, Size = new(750, 148), CatchesTouch = true },
            Items,
            Skill,
        ];
    }

    /// <summary>The middle of the first of four item buttons; they are 110 × 104 and stand 124 apart.</summary>
    public Node Items { get; } = new() { Name = "items", Position = new(-296, 68) };

    /// <summary>The middle of the skill's button.</summary>
    public Node Skill { get; } = new() { Position = new(259, 96) };
}
