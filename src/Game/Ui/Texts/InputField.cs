/*
 * Frames a TextInput in a paper sprite, anchored to the sprite's opposite corners, and passes Text
 * straight through to it.
 */
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A field on paper to write into. It takes only what the game's font can show.</summary>
public sealed class InputField : Sprite
{
    public InputField(string hint, int maxLength, bool hasLines = false, bool isSecret = false)
        : base("input")
    {
        Size = new(500, 72);
        // Validate answers '\0' for either half of a surrogate pair, the form in which UTF-16
        // holds emoji such as U+1F600; other characters come back unchanged.
        Input = Add(new TextInput
        {
            AnchorMin = Corner.BottomLeft,
            AnchorMax = Corner.TopRight,
            SizeDelta = new(-40, hasLines ? -32 : -14),
            TextColour = Palette.Plum,
            HasLines = hasLines,
            IsSecret = isSecret,
            MaxLength = maxLength,
            Validate = AntiEmoji.ValidateInput,
            Hint = { Text = hint },
        });
        Input.Touch.Clicked += _ => UiSound.Play(UiSound.Button);
    }

    public TextInput Input { get; }

    public string Text
    {
        get => Input.Text;
        set => Input.Text = value;
    }
}
