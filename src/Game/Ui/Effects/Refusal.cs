using Vivevu.Engine;

namespace Vivevu.Ui;

public static class Refusal
{
    /// <summary>Says no to a tap that can do nothing just now.</summary>
    public static void ShakeHead(this Node node)
    {
        UiSound.Refuse();
        node.Change(0.35f, share => node.Rotation = 14 * MathF.Sin(share * 2 * MathF.Tau) * (1 - share), Ease.Linear);
    }
}
