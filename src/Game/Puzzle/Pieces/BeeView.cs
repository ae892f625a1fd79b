using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Pieces;

/// <summary>The bee that throws instead of the player: it comes out of its honeycomb, hovers at the launcher, and flies off.</summary>
public sealed class BeeView : Node
{
    private const float FlightTime = 0.5f;

    private static readonly Vector2 post = Field.Current.ToPixels() + new Vector2(82, 46);
    private static readonly Vector2 away = new(560, 420);

    private readonly Sprite bee;
    private float age;

    public BeeView() => Add(bee = new Sprite("piece_bee") { IsActive = false });

    public void Come(Vector2 home)
    {
        bee.StopMotions();
        bee.IsActive = true;
        bee.Position = home;
        bee.Scale = new(0.3f);
        bee.ScaleTo(1.25f, 0.3f, Ease.OutBack).Then(() => bee.MoveTo(post, FlightTime, Ease.InOutQuad));
    }

    /// <summary>Leans back and darts at the drum.</summary>
    public void Aim() => bee.Change(0.5f, share => bee.Position = post + new Vector2(26 * Ease.Wave(share), 20 * Ease.Wave(share)));

    public void Leave() => bee.MoveTo(away, 0.9f, Ease.InCubic).Then(() => bee.IsActive = false);

    public override void Update(float seconds)
    {
        age += seconds;
        bee.Rotation = 9 * MathF.Sin(age * 9);
    }
}
