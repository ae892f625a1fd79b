using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Below a button: the back key presses it, if it is the topmost thing under its own centre.</summary>
public sealed class AndroidBackTarget : Node
{
    public override void LateUpdate(float seconds)
    {
        if (!World!.Input.WentBack || API.isConnection || TutorialTargetUI.IsShowing)
            return;

        if (Above<Button>() is { IsEnabled: true } button && IsOnTop(button))
            button.Click();
    }

    private static bool IsOnTop(Button button)
        => button.World!.Input.FindAt(UIHelper.GetScreenRect(button).Centre)?.Above<Button>() == button;
}
