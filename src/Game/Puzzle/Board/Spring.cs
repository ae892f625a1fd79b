namespace Vivevu.Puzzle.Board;

/// <summary>Something that is pushed, swings, and comes to rest at zero. Pushes add up, so no motion ever jumps.</summary>
/// <param name="speed">Swings in a second.</param>
/// <param name="softness">From 0, which swings for ever, to 1, which doesn't swing at all.</param>
internal struct Spring(float speed, float softness)
{
    private readonly float pull = speed * speed * MathF.Tau * MathF.Tau;
    private readonly float drag = 2 * softness * speed * MathF.Tau;
    private Vector2 motion;

    public Vector2 Value { get; set; }

    public void Push(Vector2 force) => motion += force;

    public void Update(float seconds)
    {
        motion -= ((Value * pull) + (motion * drag)) * seconds;
        Value += motion * seconds;
    }
}
