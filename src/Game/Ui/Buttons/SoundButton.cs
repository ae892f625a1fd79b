using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A button whose click is heard, and which the back key can press too.</summary>
public abstract class SoundButton(Action? clicked = null) : Button(clicked)
{
    /// <summary>The cue that a click plays, or none.</summary>
    public SE_PACK00.Cue? Sound { get; set; } = UiSound.Button;

    /// <summary>The back key presses this button too, as long as nothing covers it.</summary>
    public bool AnswersBack
    {
        init
        {
            if (value)
                Add(new AndroidBackTarget());
        }
    }

    protected override void OnClicked()
    {
        if (Sound is { } cue)
            UiSound.Play(cue);

        base.OnClicked();
    }
}
