/*
 * Shows one player as a card with portrait, texts, figures and buttons. Show fills it from a
 * profile and hands back the portrait's loading for the caller to wait on. ProfileDisplayChoice
 * sets the chip and the buttons for a relation, and each change button calls it again with the
 * relation that FriendActions reports, so the card stays open and up to date after a change.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>Another player's card. Its buttons follow the relation as the player changes it.</summary>
public sealed class FriendProfile : Node
{
    private readonly UnitPortrait charaImage;
    private readonly Chip standing;
    private readonly CaptionedText nameText;
    private readonly CaptionedText messageText;
    private readonly StatTile rankText;
    private readonly StatTile stageText;
    private readonly StatTile lastLogin;
    private readonly Label id;
    private readonly ButtonRow buttons;

    public FriendProfile(Action close)
    {
        Fill();

        var card = new Sprite("sheet")
        {
            Size = new(726, 1040),
            Position = new(0, 14),
            Children =
            [
                charaImage = new UnitPortrait().At(363, 226),
                nameText = new CaptionedText("なまえ", new(674, 70)).At(363, 508),
                messageText = new CaptionedText("ひとこと", new(674, 104)).At(363, 634),
                rankText = new StatTile("ランク", width: 222).At(135, 762),
                stageText = new StatTile("ステージ", width: 222).At(363, 762),
                lastLogin = new StatTile("最終ログイン", width: 222).At(591, 762),
                id = Placing.Text("", TextStyles.Note, x: 34, y: 848, width: 480),
                buttons = new ButtonRow(640).At(363, 944),
            ],
        };

        // Added after the card is built, as charaImage gets its value only inside that
        // initializer.
        standing = charaImage.Add(new Chip("", Palette.Dusk, TextStyles.Body.Size).At(UnitPortrait.TextColumn, 330));
        Children = [new Backdrop("background_menu"), card, new TitleBar("プロフィール", close)];
    }

    /// <summary>Ends when the unit shows.</summary>
    public IEnumerator Show(FriendData.ProfileData profile)
    {
        // Show is no iterator: texts and buttons are set as soon as it is called, and only the
        // portrait takes time.
        var friend = profile.friend;
        (nameText.Text, messageText.Text, id.Text) = (friend.friendName, friend.FriendMessage, $"ID {friend.friendId}");
        (rankText.Text, stageText.Text, lastLogin.Text) = ($"{friend.friendRank}", friend.friendStage, $"{friend.DaysAway}日前");
        ProfileDisplayChoice(friend.friendStatusNumber, profile);
        return charaImage.Show(profile.unitId);
    }

    private void ProfileDisplayChoice(Relation relation, FriendData.ProfileData profile)
    {
        // The method runs again after a change, and the buttons of the former relation would
        // otherwise stay beside the new ones.
        buttons.DestroyChildren();
        // Without a relation the chip is hidden, which is why that case sets no text.
        standing.IsActive = relation != Relation.None;

        switch (relation)
        {
            case Relation.Friend:
                standing.Text = "フレンド";
                AddChange("解除", ButtonTone.Cream, FriendChange.Release);
                buttons.Add("訪問", ButtonTone.Jade, () => FriendActions.AskToVisit(profile));
                break;
            case Relation.Asking:
                standing.Text = "承認待ち";
                // When an approval succeeds, the reported relation is Friend: the chip changes and
                // release and visit replace these two buttons.
                AddChange("承認", ButtonTone.Jade, FriendChange.Approve);
                AddChange("拒否", ButtonTone.Cream, FriendChange.Deny);
                break;
            case Relation.Asked:
                standing.Text = "申請中";
                AddChange("取下げ", ButtonTone.Cream, FriendChange.Withdraw);
                break;
            case Relation.None:
                AddChange("申請", ButtonTone.Indigo, FriendChange.Apply);
                break;
        }

        // The new relation is passed on as now, because profile still carries the status it was
        // fetched with. If the answer yields no relation, the callback isn't run and the buttons
        // stay as they are.
        void AddChange(string text, ButtonTone tone, FriendChange change)
            => buttons.Add(text, tone, () => FriendActions.Change(profile.friend, change, now => ProfileDisplayChoice(now, profile)));
    }
}
