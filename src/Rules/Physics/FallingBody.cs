using System.Numerics;

namespace Vivevu.Rules.Physics;

/// <summary>A body that falls freely between two walls and bounces on a floor.</summary>
public sealed class FallingBody(Vector2 position, Vector2 velocity, float gravity, float bounciness)
{
    public Vector2 Position { get; private set; } = position;

    public Vector2 Velocity { get; private set; } = velocity;

    /// <summary>Moves the body on; true when it touched the floor.</summary>
    public bool Step(float seconds, float floor, float wall)
    {
        var speed = Velocity - new Vector2(0, gravity * seconds);
        var place = Position + speed * seconds;

        if (Math.Abs(place.X) > wall)
        {
            place.X = Math.Clamp(place.X, -wall, wall);
            speed.X = -speed.X * bounciness;
        }

        var landed = place.Y <= floor && speed.Y < 0;

        if (landed)
        {
            place.Y = floor;
            speed.Y = -speed.Y * bounciness;
        }

        Position = place;
        Velocity = speed;
        return landed;
    }
}
