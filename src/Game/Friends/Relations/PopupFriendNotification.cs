using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>The friend scene's popup. Each opening makes a new one, which shows a single notice.</summary>
[Template("Friend_Notification")]
public sealed class PopupFriendNotification() : ColumnPopup("フレンド")
{
    /// <summary>Opens the popup; the caller then chooses the notice.</summary>
    /// <param name="name">The player whom the notice is about.</param>
    /// <param name="yes">Runs when a question was agreed to.</param>
    public static FriendNotification Open(string name = "", Action? yes = null)
    {
        var popup = PopupManager.Show<PopupFriendNotification>();
        return new FriendNotification(popup.Body, popup.Buttons, name, popup.Close, () => popup.CloseThen(yes));
    }

    protected override void OnClosed() => Destroy();
}
