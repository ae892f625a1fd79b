using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A trough that fills from the left. The filling glides to its new height.</summary>
public sealed class Gauge : Sprite
{
    private readonly GaugeFilling filling;
    private float shown = -1;

    /// <param name="colour">gold, green, red, blue or pink.</param>
    public Gauge(string colour = "gold")
        : base("gauge_bed")
    {
        Size = new(300, 30);
        filling = Add(new GaugeFilling(colour));
    }

    /// <summary>From 0, empty, to 1.</summary>
    public float Share { get; set; }

    /// <summary>Shows a share without gliding, as a list row must that is used for another record.</summary>
    public void JumpTo(float share)
    {
        Share = share;
        shown = Math.Clamp(share, 0, 1);
        filling.Show(shown);
    }

    public override void Update(float seconds)
    {
        var goal = Math.Clamp(Share, 0, 1);
        shown = shown < 0 || Math.Abs(goal - shown) < 0.002f ? goal : MathHelper.Lerp(shown, goal, 0.12f);
        filling.Show(shown);
    }

    protected override void OnEnabled() => JumpTo(Share);
}
