using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Clouds that drift over the whole width of their place and come back on its other side.</summary>
public sealed class Clouds : Node
{
    private const float Speed = 6;

    /// <param name="number">How many there are; they share out the node's width and height.</param>
    public Clouds(int number = 3)
    {
        for (var i = 0; i < number; i++)
        {
            // The farther ones are higher, smaller and paler.
            var near = 1 - ((float)i / number);
            Add(new Sprite("cloud")
            {
                Anchor = new(0, 1 - near),
                Scale = new(0.5f + (near * 0.6f)),
                Alpha = 0.4f + (near * 0.5f),
                Position = new(i * 307 % 750, 0),
            });
        }
    }

    public override void Update(float seconds)
    {
        foreach (var cloud in Children)
        {
            var margin = cloud.Size.X * cloud.Scale.X / 2;
            var x = cloud.Position.X + (Speed * cloud.Scale.X * seconds);
            cloud.Position = cloud.Position with { X = x > Size.X + margin ? -margin : x };
        }
    }
}
