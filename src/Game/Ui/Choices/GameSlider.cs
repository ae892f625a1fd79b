using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The game's slider: a golden gauge with a knob.</summary>
public sealed class GameSlider : Slider
{
    public GameSlider()
    {
        Size = new(420, 64);
        Add(new Sprite("gauge_bed") { AnchorMin = Corner.Left, AnchorMax = Corner.Right, SizeDelta = new(0, 30) }).SendToBack();
        Bar = new Sprite("gauge_gold") { Size = new(0, 22) };
        Handle = new Sprite("knob") { Size = new(60, 60) };
        Touch.Clicked += PlaySample;
        Touch.DragEnded += PlaySample;
    }

    /// <summary>Is heard instead of a click when the player has set the knob.</summary>
    public Action? Sample { get; init; }

    private void PlaySample(Pointer pointer)
    {
        if (Sample is null)
            UiSound.Play(UiSound.Button);
        else
            Sample();
    }
}
