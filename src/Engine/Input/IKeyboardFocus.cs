using Microsoft.Xna.Framework.Input;

namespace Vivevu.Engine;

/// <summary>What the player types into; see <see cref="Input.Focus"/>.</summary>
public interface IKeyboardFocus
{
    /// <summary>Where the text stands in the world, so that an input method can show its choices beside it.</summary>
    Box TextPlace { get; }

    /// <summary>Finished characters, one or more.</summary>
    void Type(string text);

    /// <summary>What an input method is still working on; empty when it is done or given up.</summary>
    void Compose(string text);

    /// <summary>A key that makes no character, or a character together with Control.</summary>
    void Press(Keys key, bool withShift, bool withControl);

    /// <summary>Another one is typed into now, or none.</summary>
    void LoseFocus();
}
