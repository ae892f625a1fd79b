/*
 * Holds the wording of the friend popups. A caller opens a popup and calls one public method,
 * which fills the body with text and the row with buttons. Statements go through Tell and get a
 * single button that closes; questions go through Ask and get a no that closes and a yes that runs
 * the caller's action.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>Every question and answer of the friend scene. Each of them fills an empty popup.</summary>
public sealed class FriendNotification(Column body, ButtonRow buttons, string now_name, Action close, Action yes)
{
    public void URLCopy() => Tell("URLをコピーしました", "OK");

    public void IDCopy() => Tell("IDをコピーしました", "OK");

    public void CameraPresenceCheck() => TellOfCamera("このデバイスには\nカメラが存在しません。");

    public void CameraPermissionCheck() => TellOfCamera("このデバイスの\nカメラが許可されていません。");

    /// <summary>
    /// Needs no now_name, since the glance above the question shows whom the visit is for.
    /// </summary>
    public void VisitConfirm(FriendData.ProfileData profile)
    {
        body.Add(new Sprite("slot") { Size = new(560, 156) }).Add(new FriendGlance()).Show(profile.friend, profile.unitId);
        Ask("「はい」で金魚草のフレンドに行きます。");
    }

    public void RequsetFinish() => Tell(now_name + "さんへの\nフレンド申請を送りました。", "閉じる");

    public void FriendWithdrawal() => Ask(now_name + "さんへの\nフレンド申請を取り下げますか？", "※申請を取り下げたことは\n相手に通知されません。");

    public void FriendRelease() => Ask(now_name + "さんを\nフレンドから解除しますか？", "※フレンドを解除したことは\n相手には通知されません。");

    /// <summary>
    /// Withdrawing, releasing and rejecting add a caution that the other player isn't told;
    /// approving has none.
    /// </summary>
    public void FriendApproval() => Ask(now_name + "さんからの\nフレンド申請を承認しますか？");

    public void FriendRejection()
        => Ask(now_name + "さんからの\nフレンド申請を拒否します。\n本当によろしいでしょうか？", "※フレンド申請を拒否したことは\n相手には通知されません。");

    public void MySeach() => Tell("自分自身を\n検索することはできません。", "OK");

    public void NotApplicable() => Tell("該当するIDが見つかりません。", "OK");

    public void NowRequest() => Tell("フレンド申請済み", "OK");

    public void ApprovalWait() => Tell(now_name + "さんの\n申請が承認待ち中です。", "OK");

    public void IsFriend() => Tell(now_name + "さんは\nフレンドです。", "OK");

    public void FriendUpperLimit() => Tell("フレンド数が上限に達しています", "閉じる");

    public void FriendAddLimit() => Tell("フレンド申請数が\n上限に達しています", "閉じる");

    public void FriendRequseted() => Tell("既にフレンド申請済みです", "閉じる");

    /// <summary>
    /// Leaves the yes action out, so a caller who only tells something needn't give one.
    /// </summary>
    private void Tell(string text, string button)
    {
        AddText(text, TextStyles.Body);
        buttons.AddBack(button, close);
    }

    private void TellOfCamera(string text)
    {
        // Added before the text, so that it comes first in the column.
        body.Add(new Sprite("icon_camera") { Size = new(110), Grey = 1 });
        Tell(text, "OK");
    }

    private void Ask(string question, string? caution = null)
    {
        AddText(question, TextStyles.Body);

        if (caution is not null)
            AddText(caution, TextStyles.Warning);

        buttons.AddBack("いいえ", close);
        buttons.Add("はい", ButtonTone.Jade, yes);
    }

    /// <summary>
    /// MaxWidth bounds the line, as a player's name can make it long.
    /// </summary>
    private void AddText(string text, TextStyle style)
        => body.Add(new Label(text, style) { MaxWidth = ColumnPopup.BodyWidth, HasMarks = false });
}
