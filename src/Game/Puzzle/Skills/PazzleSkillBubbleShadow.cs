using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Skills;

/// <summary>A fading copy of a special bubble, left behind on its way.</summary>
public sealed class PazzleSkillBubbleShadow : Sprite
{
    private readonly PazzleBubble shot;

    public PazzleSkillBubbleShadow(PazzleBubble shot, string? picture)
        : base(picture)
        => (this.shot, Alpha) = (shot, 0.45f);

    public override void Update(float seconds)
    {
        Alpha -= seconds;

        if (Alpha <= 0 || shot.IsGone)
            Destroy();
    }
}
