using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>A small figure that strolls from one random spot to the next.</summary>
public sealed class AvaterManager : Node
{
    private const float moveTime = 2;
    private const float intervalTime = 4;
    private const float TooNear = 5;

    private Vector2 start;
    private Vector2 target;
    private float walked;
    private float nextIn;

    public AvaterManager(int character)
    {
        ShippedPictures.Use($"skin_sd_{character:D4}_0001");
        Size = new(130, 170);
        Add(new Figure(character) { Anchor = Corner.Bottom, Scale = new(0.4f) });
    }

    public bool IsWalking { get; set; } = true;

    public override void Update(float seconds)
    {
        if (!IsWalking)
            return;

        if ((nextIn -= seconds) <= 0)
        {
            var next = Spot();
            next = Math.Abs(next.X - target.X) < TooNear || Math.Abs(next.Y - target.Y) < TooNear ? Spot() : next;
            (start, target, walked, nextIn) = (Position, next, 0, Between(moveTime, intervalTime));
        }

        walked += seconds;
        Position = Vector2.Lerp(start, target, Math.Min(walked / moveTime, 1));
    }

    private Vector2 Spot() => new(Between(-50, 50), Between(-30, 20));

    private float Between(float least, float most) => MathHelper.Lerp(least, most, World!.LookRandom.NextSingle());
}
