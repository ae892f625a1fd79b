using Vivevu.Engine;

namespace Vivevu.Assets.Sound;

/// <summary>A child of a toggle that is heard whenever it changes, on as well as off. Nothing has one; the game's toggles use <see cref="Ui.UiSound"/>.</summary>
public sealed class ToggleSound : Node
{
    protected override void OnCreated()
    {
        if (Parent is Toggle toggle)
            toggle.Changed += SendSE;
    }

    private static void SendSE(bool isOn) => SoundManager.PlaySe(SoundManager.ButtonSECue);
}
