using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The way back from a screen, at its parent's upper left. The back key presses it too.</summary>
public sealed class ScreenBackButton : GameButton
{
    public ScreenBackButton(Action back)
        : base("もどる", ButtonTone.Cream, back)
    {
        Anchor = Corner.TopLeft;
        Position = new(76, -44);
        Size = new(124, 64);
        AnswersBack = true;
    }
}
