/*
 * Supplies two text lines to a ProfileNotification, which the opener fills after Show; the popup
 * is destroyed on closing, so no old result lingers.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Profile;

/// <summary>Tells whether a new name or message was taken.</summary>
[Template("Profile_Notitication")]
public sealed class PopupProfileNotification : ColumnPopup
{
    public PopupProfileNotification()
        : base("プロフィール")
    {
        notification = new ProfileNotification(AddText(), AddText());
        Buttons.AddBack("OK", Close, ButtonTone.Jade);
    }

    public ProfileNotification notification { get; }

    protected override void OnClosed() => Destroy();
}
