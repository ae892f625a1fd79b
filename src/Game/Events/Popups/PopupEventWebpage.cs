/*
 * Sets the selected event's address before the base class opens the view, with an empty one when
 * no event is current.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui.Pages;

namespace Vivevu.Events;

/// <summary>The server's page about the selected event.</summary>
[Template("Event_Webpage", NeedsSetup = true)]
public sealed class PopupEventWebpage : PopupWebview
{
    protected override void OpenWebview()
    {
        SetWebURL(EventResources.Current?.url ?? "");
        base.OpenWebview();
    }
}
