using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A small lantern that turns on its cord while the game waits for the server. Quick answers never show it.</summary>
public sealed class ConnectingSign : Node
{
    private const float Patience = 0.3f;
    private const float FadeTime = 0.15f;
    private const float TurnTime = 1.2f;

    private readonly Sprite lantern;
    private float waited;

    public ConnectingSign()
    {
        // Popups halt the game's time, but not the server's.
        IsRealTime = true;
        IsTouchable = false;
        Alpha = 0;
        lantern = Add(new Sprite("paper_lantern") { Size = new(150, 150) });
    }

    public bool IsWaiting { get; set; }

    public override void Update(float seconds)
    {
        waited = IsWaiting ? waited + seconds : 0;
        Alpha = Math.Clamp(Alpha + ((waited > Patience ? seconds : -seconds) / FadeTime), 0, 1);

        // It goes out as it hangs.
        if (IsWaiting)
            lantern.Scale = new Vector2(MathF.Cos(waited * MathF.Tau / TurnTime), 1);
    }
}
