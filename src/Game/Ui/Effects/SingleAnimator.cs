using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The one motion of a scene that anybody in it can start.</summary>
public sealed class SingleAnimator : Singleton<SingleAnimator>
{
    public SingleAnimator(MotionPlayer anim) => this.anim = Add(anim);

    public MotionPlayer anim { get; }

    /// <param name="name">A state of the motion.</param>
    /// <param name="offset">Where it begins, in shares of its length.</param>
    public void Play(string name, float offset = 0)
    {
        anim.Play(name);

        if (offset > 0)
            anim.Seek(anim.Length * offset);
    }
}
