using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A trough that fills from the left. The filling glides to its new height.</summary>
public sealed class Gauge : Sprite
{
    private const float Edge = 4;

    private readonly Sprite filling;
    private float shown = -1;

    /// <param name="colour">gold, green, red, blue or pink.</param>
    public Gauge(string colour = "gold")
        : base("gauge_bed")
    {
        Size = new(300, 30);
        filling = Add(new Sprite($"gauge_{colour}") { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(Edge, 0) });
    }

    /// <summary>From 0, empty, to 1.</summary>
    public float Share { get; set; }

    /// <summary>Shows a share without gliding, as a list row must that is used for another record.</summary>
    public void JumpTo(float share)
    {
        Share = share;
        shown = Math.Clamp(share, 0, 1);
        Show();
    }

    public override void Update(float seconds)
    {
        var goal = Math.Clamp(Share, 0, 1);
        shown = shown < 0 || Math.Abs(goal - shown) < 0.002f ? goal : MathHelper.Lerp(shown, goal, 0.12f);
        Show();
    }

    protected override void OnEnabled() => JumpTo(Share);

    private void Show()
    {
        var height = Size.Y - (Edge * 2);
        filling.IsActive = shown > 0;
        filling.Size = new Vector2(Math.Max((Size.X - (Edge * 2)) * shown, height), height);
    }
}
