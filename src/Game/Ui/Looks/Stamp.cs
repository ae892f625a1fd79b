using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The mark on something that the player has received.</summary>
public sealed class Stamp : Sprite
{
    public const float PressTime = 0.24f;

    private const float Lifted = 2.4f;

    public Stamp(string picture = "stamp")
        : base(picture)
        => Rotation = 12;

    /// <summary>Shows the stamp as it comes down on the paper.</summary>
    /// <param name="scale">How large it is in the end.</param>
    public Tween Press(float scale = 1)
    {
        (IsActive, Alpha) = (true, 0);

        return this.Change(PressTime, share =>
        {
            Scale = new(MathHelper.Lerp(Lifted, scale, share));
            Alpha = Math.Min(share * 2, 1);
        }, Ease.InQuad);
    }
}
