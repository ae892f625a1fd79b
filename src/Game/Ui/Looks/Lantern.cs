using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A lantern that swings on its cord. Its position is where the cord is tied; no two swing in step.</summary>
public sealed class Lantern : Node
{
    public Lantern() => Add(new MotionPlayer(LastingMotions.Find("lantern")));
}
