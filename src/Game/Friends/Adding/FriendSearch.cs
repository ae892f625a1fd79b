/*
 * Lets the player find others to befriend, first among the server's suggestions, then by typed id.
 * IEStartGeneration runs when the page opens and fills the rows from a shared list in FriendData.
 * IESearchButton reads the id, asks the server and acts on the status it finds there: a stranger
 * replaces the suggestions as the only row, while any other outcome is told in a popup and leaves
 * the rows alone.
 */
using System.Collections;
using System.Globalization;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>The players whom the server suggests, and the search by id, whose find takes their place.</summary>
public sealed class FriendSearch : Node
{
    private const int LongestId = 18;

    private readonly InputField inputID;
    private readonly Chip caption;
    private readonly FriendRows searchContent;
    private readonly EmptyNotice nobody;

    public FriendSearch(Action<FriendUserData> onProfileData)
    {
        Children =
        [
            inputID = new InputField("IDを 入力", LongestId) { Name = "inputID", Size = new(504, 76) }.At(272, 40),
            new GameButton("検索", ButtonTone.Jade, () => this.RunGuarded(IESearchButton())) { Size = new(168, 80) }.At(620, 40),
            caption = new Chip("") { Pivot = Corner.Left }.At(24, 116),
            nobody = new EmptyNotice("") { Position = new(0, 80), IsActive = false },
        ];

        searchContent = Add(new FriendRows(onProfileData) { Counted = count => nobody.IsActive = count == 0 });
        searchContent.Fill();
        searchContent.OffsetMax = new(0, -144);
    }

    public IEnumerator IEStartGeneration()
    {
        (caption.Text, nobody.IsActive) = ("おすすめ", false);
        // Clear reports no count, so the notice hidden above stays hidden until Show has counted
        // the new rows.
        searchContent.Clear();

        FriendData.notfriend_data_list.Clear();
        yield return StaticAPI.IEGetFriendList(this, FriendData.FriendsType.NOTFRIEND);
        nobody.Text = "いま おすすめできる 人は いません";
        searchContent.Show(FriendData.notfriend_data_list);
    }

    private IEnumerator IESearchButton()
    {
        // A Japanese input method writes wide digits.
        var digits = string.Concat(inputID.Text.Trim().Select(sign => sign is >= '０' and <= '９' ? (char)(sign - '０' + '0') : sign));

        // "１２３" has become "123" by now. Eighteen digits fit a long, whose largest value has
        // nineteen. An empty or lettered entry fails here and stays in the box.
        if (!long.TryParse(digits, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id))
        {
            inputID.ShakeHead();
            yield break;
        }

        inputID.Text = "";

        if (id == UserData.user_id)
        {
            PopupFriendNotification.Open().MySeach();
            yield break;
        }

        yield return StaticAPI.IEGetFriendList(this, FriendData.FriendsType.UNKNOWN, id);

        // The notice gets its text ahead of need: it appears once the find's row has left and the
        // count is 0.
        if (FriendData.friend_status == FriendData.FriendsType.NOTFRIEND)
        {
            (caption.Text, nobody.Text) = ("見つかった 人", "へんじが たのしみですね");
            searchContent.Show([FriendData.Found!]);
            yield break;
        }

        var notice = PopupFriendNotification.Open(FriendData.friend_name);

        Action tell = FriendData.friend_status switch
        {
            FriendData.FriendsType.NOWFRIEND => notice.IsFriend,
            FriendData.FriendsType.FRIENDAPPLYING => notice.NowRequest,
            FriendData.FriendsType.FRIENDAPPOVALWAIT => notice.ApprovalWait,
            _ => notice.NotApplicable,
        };

        tell();
    }
}
