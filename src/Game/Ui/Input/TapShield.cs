using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>An unseen sheet among the popups that catches the taps meant for what lies behind it; see <see cref="TapGuard"/>.</summary>
internal sealed class TapShield : Node
{
    public TapShield()
    {
        Fill();
        CatchesTouch = true;
    }

    // A finger that is down already would still click what it holds.
    protected override void OnEnabled() => World!.Input.Pointer.SpoilClick();
}
