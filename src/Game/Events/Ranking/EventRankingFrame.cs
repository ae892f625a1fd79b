/*
 * Shows one player's rank, name, score and unit, with a button that sends a friend request. The
 * constructor makes only the row and the button; IEFrameInit then adds the player's details and
 * waits for the unit's picture. A press runs Apply, and the answer comes back to Tell, which sets
 * the button and opens a message.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>One player in the ranking list.</summary>
[Template("Prefab/Event/EventRankingFrame")]
public sealed class EventRankingFrame : Node
{
    public const float Width = 690;

    private readonly ListRow row;
    private readonly GameButton FriendApply;
    /// <summary>
    /// Kept from IEFrameInit for Apply, which runs only when the button is pressed.
    /// </summary>
    private long user_id;

    public EventRankingFrame()
    {
        Size = new(Width, 120);
        row = Add(new ListRow { FillsParent = true });
        FriendApply = row.AddButton("申請", ButtonTone.Jade, Apply);
    }

    /// <summary>
    /// Adds its labels and icon anew, so run it once per frame. The texts and the button are ready
    /// before the first wait; only the unit's picture comes later, through the callback.
    /// </summary>
    public IEnumerator IEFrameInit(RankingUserData player)
    {
        row.Add(new Label($"{player.daily_rank}", TextStyles.Counter) { Position = new(-296, 2), Size = new(76, 60) });
        row.Add(new Label(player.user_name, TextStyles.Body)
        {
            Position = new(24, 22),
            Size = new(300, 36),
            Align = Corner.Left,
            HasMarks = false,
        });
        row.Add(new Label($"ランク {player.user_rank}　ハイスコア {player.event_highscore}", TextStyles.Small)
        {
            Position = new(24, -20), Size = new(300, 28), Align = Corner.Left,
        });

        user_id = player.user_id;
        FriendApply.IsEnabled = player.friend_status != 0;

        var icon = row.Add(new UnitCell(92) { Position = new(-196, 2), IsTouchable = false });
        yield return StaticAPI.IEGetFriendUnit(this, player.user_id, player.user_unit_id, unit => icon.Show(unit));
    }

    private void Apply() => this.RunGuarded(StaticAPI.IEFriendUpdate(this, user_id, FriendChange.Apply, Tell));

    private void Tell(FriendChangeCode code)
    {
        // These three codes mean that a further request has no use, so the button goes dark. After
        // any other code it is enabled, and the player can try again.
        FriendApply.IsEnabled = code is not (FriendChangeCode.Done or FriendChangeCode.FriendsAlready or FriendChangeCode.AskedAlready);

        // The call itself reports any code beyond these as an error.
        if (code <= FriendChangeCode.TooManyFriends)
            PopupManager.instance!.OpenSimple(code == FriendChangeCode.Done ? "申請しました。" : "申請できませんでした。", "フレンド申請", "閉じる");
    }
}
