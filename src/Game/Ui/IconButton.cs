/*
 * Shows a picture as a button that plays its sound before the base class handles the click, and
 * recolours the picture for the pressed and disabled states.
 */
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A picture that can be pressed, such as a round close button.</summary>
public sealed class IconButton : Button
{
    private readonly Sprite face;

    public IconButton(string picture, Action? clicked = null)
        : base(clicked)
    {
        Size = new(72, 72);
        face = Add(new Sprite(picture) { FillsParent = true, Fit = Fit.Inside });
    }

    /// <inheritdoc cref="GameButton.Sound"/>
    public string? Sound { get; set; } = UiSound.Button;

    /// <inheritdoc cref="GameButton.AnswersBack"/>
    public bool AnswersBack
    {
        // The added child clicks this button on the back key, provided the button is enabled and
        // is the topmost thing at its own centre.
        init
        {
            if (value)
                Add(new AndroidBackTarget());
        }
    }

    protected override void OnClicked()
    {
        if (Sound is not null)
            UiSound.Play(Sound);

        base.OnClicked();
    }

    protected override void ShowState()
    {
        face.Tint = IsPressed ? new Color(225, 210, 240) : Color.White;
        face.Grey = IsEnabled ? 0 : 1;
        face.Alpha = IsEnabled ? 1 : 0.6f;
    }
}
