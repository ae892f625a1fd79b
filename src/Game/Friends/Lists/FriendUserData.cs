/*
 * Builds a row for one other player: a glance at the person that opens the profile, and buttons
 * chosen by the relation. The unit is unknown at first and comes through IELoadUnit, which the
 * list calls in turn and the scene calls before a profile opens. A button that changes the
 * relation goes through FriendActions; when a new relation comes back, Leave tells the list and
 * removes the row.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>Another player's row, with the buttons that fit the relation. A tap beside them opens the profile.</summary>
public sealed class FriendUserData : Node
{
    private const float Height = 146;

    private readonly Action<FriendUserData> left;
    private readonly ListRow paper;
    private readonly FriendGlance glance;

    /// <param name="left">Told when a change of the relation has taken the row out of its list.</param>
    public FriendUserData(FriendData.FriendsData friend, Action<FriendUserData> onProfileData, Action<FriendUserData> left)
    {
        this.left = left;
        // A unitId of 0 means not loaded yet, which is what IELoadUnit tests.
        Profile = new(friend, unitId: 0);
        Size = new(700, Height);

        paper = Add(new ListRow { Size = Size });
        var bubbleButton = paper.Add(new PictureButton(() => onProfileData(this)) { Size = new(510, 130) }.At(271, Height / 2));
        glance = bubbleButton.Add(new FriendGlance());
        glance.Show(friend, Profile.unitId);
        FrameDisplayChoice(friend.friendStatusNumber);
    }

    public FriendData.ProfileData Profile { get; private set; }

    /// <summary>Asks which kind of unit the player shows, unless that is known.</summary>
    public IEnumerator IELoadUnit(Node host)
    {
        // The list's loader and the opening of a profile both come here, so a unit that is already
        // known costs no second call.
        if (Profile.unitId != 0)
            yield break;

        var friend = Profile.friend;
        yield return StaticAPI.IEGetFriendUnit(host, friend.friendId, friend.friendUnit, unit => Profile = new(friend, unit));

        // The call runs on the host and can outlast the row. The profile is still updated then,
        // but the glance is no longer touched.
        if (!IsDestroyed)
            glance.Show(friend, Profile.unitId);
    }

    public void Appear(float delay)
    {
        // Hidden at once, since the change below begins only after its delay. The paper then moves
        // in from 40 units to the right: halfway through, at share 0.5, it is 20 away.
        paper.Alpha = 0;
        this.Change(0.25f, share => (paper.Alpha, paper.Position) = (share, new(40 * (1 - share), 0)), Ease.OutQuad).Delayed(delay);
    }

    private void FrameDisplayChoice(Relation relation)
    {
        // Asking means that the other player has asked and waits for an answer; Asked means that
        // the request is the player's own.
        switch (relation)
        {
            case Relation.Friend:
                FriendVisitList();
                break;
            case Relation.Asking:
                FriendApprovalWaitList();
                break;
            case Relation.Asked:
                FriendWithdrawalList();
                break;
            case Relation.None:
                FriendApplicationList();
                break;
        }
    }

    private void FriendVisitList()
    {
        var visit = paper.AddButton("訪問", ButtonTone.Jade, () => FriendActions.AskToVisit(Profile));
        // Visiting is blocked while the friend scene itself has isVisitFriend set.
        visit.IsEnabled = SceneInitializeBase.instance is not SceneInitializeFriend { isVisitFriend: true };
    }

    private void FriendApprovalWaitList()
    {
        // The two positions lie 64 apart, which is also the height, so the buttons touch without
        // overlapping.
        Stack(AddChange("承認", ButtonTone.Jade, FriendChange.Approve), y: 33);
        Stack(AddChange("拒否", ButtonTone.Cream, FriendChange.Deny), y: -31);

        static void Stack(GameButton button, float y) => (button.Position, button.Size) = (new(button.Position.X, y), new(152, 64));
    }

    private void FriendWithdrawalList() => AddChange("取下げ", ButtonTone.Cream, FriendChange.Withdraw);

    private void FriendApplicationList() => AddChange("申請", ButtonTone.Indigo, FriendChange.Apply);

    // The list may come under a finger that has gone on tapping while it loaded.
    private GameButton AddChange(string text, ButtonTone tone, FriendChange change)
        => paper.AddButton(text, tone, () => FriendActions.Change(Profile.friend, change, _ => Leave()), isDecisive: true);

    // The row slides out, and the others close the gap.
    private void Leave()
    {
        // No more taps while the row slides. The list is told before the slide, so its count drops
        // at once.
        IsTouchable = false;
        left(this);

        // At share 0.5 the paper is fully faded and 120 units to the side, and the row has shrunk
        // from 146 to 73. Max keeps the alpha from going below 0.
        this.Change(0.35f, share =>
        {
            (paper.Alpha, paper.Position) = (Math.Max(1 - (share * 2), 0), new(240 * share, 0));
            Size = new(Size.X, Height * (1 - share));
        }, Ease.InOutSine).Then(Destroy);
    }
}
