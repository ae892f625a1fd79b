namespace Vivevu.Ui;

/// <summary>A button whose whole look is its children: a banner, a row, a still, a card.</summary>
public sealed class PictureButton(Action clicked) : SoundButton(clicked);
