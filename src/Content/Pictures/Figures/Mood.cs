namespace Vivevu.Content.Pictures.Figures;

public enum Mood
{
    Calm,
    Joy,
    Wow,
    Cry,
    Aim,
    Blink,
}
