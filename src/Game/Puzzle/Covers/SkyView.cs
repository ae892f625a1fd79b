using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Covers;

/// <summary>The clouds before the board. They drift to their places, and dissolve while the sky is swept clear.</summary>
public sealed class SkyView : Node
{
    private const float FadeSpeed = 2;
    private const float Opacity = 0.86f;

    // The four rows that a cloud locks lie a little higher than its middle.
    private static readonly Vector2 rise = new(0, 31);

    private readonly PazzleSkyArray sky;
    private readonly List<(PazzleCloud Cloud, Sprite View)> clouds = [];
    private float age;

    public SkyView(PazzleManager play)
    {
        sky = play.sky;

        foreach (var cloud in sky.Clouds)
        {
            var place = PlaceOf(cloud);
            clouds.Add((cloud, Add(new Sprite("piece_cloud") { Position = place, Scale = new(play.pazzle.BubbleScale), Alpha = Opacity })));
        }
    }

    public override void Update(float seconds)
    {
        age += seconds;
        var near = 1 - MathF.Exp(-5 * seconds);

        for (var i = 0; i < clouds.Count; i++)
        {
            var (cloud, view) = clouds[i];
            var place = PlaceOf(cloud) + new Vector2(5 * MathF.Sin(age + i), 4 * MathF.Sin((age * 0.7f) + (2 * i)));
            view.Position = Vector2.Lerp(view.Position, place, near);

            var change = sky.Clouds.Contains(cloud) ? seconds * FadeSpeed : -seconds * FadeSpeed;
            view.Alpha = Math.Clamp(view.Alpha + change, 0, Opacity);
        }
    }

    private static Vector2 PlaceOf(PazzleCloud cloud) => cloud.Position.ToPixels() + rise;
}
