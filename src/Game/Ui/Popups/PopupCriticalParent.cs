using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The layer in front of everything, for what a player must not miss: network troubles and download questions.</summary>
public sealed class PopupCriticalParent : Singleton<PopupCriticalParent>
{
    public PopupCriticalParent()
    {
        isDontDestroy = true;
        Order = 200;
        Fill();
    }

    public Node rt => this;
}
