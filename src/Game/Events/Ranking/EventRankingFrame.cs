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

    public EventRankingFrame()
    {
        Size = new(Width, 120);
        row = Add(new ListRow { FillsParent = true });
    }

    public IEnumerator IEFrameInit(RankingUserData player)
    {
        row.Add(new Label($"{player.daily_rank}", TextStyles.Counter) { Position = new(-296, 2), Size = new(76, 60) });
        row.Add(new Label(player.user_name, TextStyles.Body) { Position = new(24, 22), Size = new(300, 36), Align = Corner.Left, HasMarks = false });
        row.Add(new Label($"ランク {player.user_rank}　ハイスコア {player.event_highscore}", TextStyles.Small)
        {
            Position = new(24, -20), Size = new(300, 28), Align = Corner.Left,
        });

        GameButton FriendApply = null!;
        FriendApply = row.AddButton("申請", ButtonTone.Jade, () => this.RunGuarded(
            StaticAPI.IEFriendUpdate(this, player.user_id, FriendChange.Apply, code => FriendApply.IsEnabled = code != FriendChangeCode.Done)));
        FriendApply.IsEnabled = player.friend_status != 0;

        var icon = row.Add(new UnitCell(92) { Position = new(-196, 2), IsTouchable = false });
        yield return StaticAPI.IEGetFriendUnit(this, player.user_id, player.user_unit_id, unit => icon.Show(unit));
    }
}
