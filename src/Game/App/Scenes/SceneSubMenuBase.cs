using System.Collections;
using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>One screen of a scene that has several.</summary>
public abstract class SceneSubMenuBase : Node
{
    public bool isViewHeader { get; init; } = true;

    public bool isViewFotter { get; init; } = true;

    /// <summary>Runs behind the cover each time the screen opens.</summary>
    public virtual IEnumerator IEOnLoading()
    {
        yield break;
    }

    /// <summary>Runs when the cover is gone.</summary>
    public virtual void OnMenuStart()
    {
    }

    protected static void NextMenu(string menu) => SceneInitializeBaseSequence.OpenMenu(menu);
}
