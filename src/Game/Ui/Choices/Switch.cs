/*
 * Draws a toggle as one picture that follows IsOn, and plays the button sound before the base
 * class handles the click.
 */
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Turns a setting on and off.</summary>
public sealed class Switch : Toggle
{
    private readonly Sprite face;

    public Switch()
    {
        Size = new(120, 60);
        face = Add(new Sprite("toggle_off") { FillsParent = true });
    }

    protected override void OnClicked()
    {
        UiSound.Play(UiSound.Button);
        base.OnClicked();
    }

    protected override void ShowState() => face.Source = IsOn ? "toggle_on" : "toggle_off";
}
