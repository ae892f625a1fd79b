namespace Vivevu.Ui;

/// <summary>
/// Keeps characters out of a text that the game's font has no picture for: <c>field.Validate = AntiEmoji.ValidateInput</c>
/// </summary>
public static class AntiEmoji
{
    public static char ValidateInput(string text, int charIndex, char addedChar) => Check(addedChar);

    public static char Check(char letter) => char.IsSurrogate(letter) ? '\0' : letter;
}
