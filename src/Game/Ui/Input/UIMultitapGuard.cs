using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>An unseen cover that catches all touches while more than one finger is down.</summary>
public sealed class UIMultitapGuard : Node
{
    public UIMultitapGuard() => Fill();

    public override void Update(float seconds)
    {
        CatchesTouch = World!.Input.TouchCount > 1;

        // Whichever finger leaves first, the two of them didn't mean the button below.
        if (CatchesTouch)
            World.Input.Pointer.SpoilClick();
    }
}
