using Microsoft.Xna.Framework.Input;

namespace Vivevu.Engine;

internal enum InputKind
{
    Press,
    Move,
    Release,
    Cancel,
    SecondFingerAt,
    SecondFingerUp,
    Wheel,
    KeyDown,
    KeyUp,
    Text,
    Compose,
}

/// <summary>One thing that the player did, in the order in which it happened.</summary>
internal readonly record struct InputEvent(
    InputKind Kind, Vector2 Place = default, float Notches = 0, Keys Key = Keys.None, string Text = "");
