using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Motes of light that rise over the middle of the screen.</summary>
public sealed class Motes : Node
{
    public Motes() => Add(new MotionPlayer(LastingMotions.Find("motes")));
}
