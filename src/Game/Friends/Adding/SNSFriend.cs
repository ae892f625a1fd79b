using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>The page that shares the player's invitation: as a post, or as a link on the clipboard.</summary>
public sealed class SNSFriend : Node
{
    private readonly CaptionedText preview;

    public SNSFriend() => Children =
    [
        new EmptyNotice("おまつりは、みんなで 行くと もっと たのしい。").At(361, 240),
        preview = new CaptionedText("招待の ことば", new(660, 170)).At(361, 560),
        new GameButton("SNSに 投稿する", ButtonTone.Jade, SNSFriendTweet) { Size = new(420, 96) }.At(361, 728),
        new GameButton("URLを コピー", ButtonTone.Indigo, CopyCRL) { Size = new(420, 96) }.At(361, 840),
    ];

    /// <summary>The social network's page for a new post, with the invitation written into it.</summary>
    public static string ComposerUrl => $"{Settings.Current.Invite.Composer}?text={Uri.EscapeDataString(tweet + url)}";

    private static string tweet => WithId(Settings.Current.Invite.Text);

    private static string url => WithId(Settings.Current.Invite.Link);

    protected override void OnEnabled() => preview.Text = tweet + url;

    private static string WithId(string text) => text.Replace("{id}", $"{UserData.user_id}", StringComparison.Ordinal);

    private static void SNSFriendTweet() => StaticFunctions.OpenUrl(ComposerUrl);

    private void CopyCRL()
    {
        World!.Input.Clipboard.Text = url;
        PopupFriendNotification.Open().URLCopy();
    }
}
