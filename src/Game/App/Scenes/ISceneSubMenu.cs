using System.Collections;

namespace Vivevu.App;

/// <summary>What a scene of several screens asks of the one that it opens.</summary>
public interface ISceneSubMenu
{
    /// <summary>Runs behind the cover each time the screen opens.</summary>
    IEnumerator IEOnLoading();

    /// <summary>Runs when the cover is gone.</summary>
    void OnMenuStart();
}
