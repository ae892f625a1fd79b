using System.Collections;
using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>One screen of a scene that has several.</summary>
public abstract class SceneSubMenuBase : Node, ISceneSubMenu
{
    public bool isViewHeader { get; init; } = true;

    public bool isViewFotter { get; init; } = true;

    public virtual IEnumerator IEOnLoading()
    {
        yield break;
    }

    public virtual void OnMenuStart()
    {
    }

    protected static void NextMenu(string menu) => SceneInitializeBaseSequence.OpenMenu(menu);
}
