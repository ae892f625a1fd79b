using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>A friend at a glance: unit, name, rank and stage.</summary>
public sealed class GoldFishFriendElement : Node
{
    private readonly UnitCell MainIcon;
    private readonly Label name;
    private readonly Label progress;

    public GoldFishFriendElement()
    {
        Size = new(490, 120);

        Children =
        [
            MainIcon = new UnitCell(116) { Anchor = Corner.Left, Position = new(60, 0), IsTouchable = false },
            name = new Label("", TextStyles.Body)
            {
                Anchor = Corner.Left,
                Pivot = Corner.Left,
                Position = new(138, 22),
                Size = new(350, 40),
                Align = Corner.Left,
                HasMarks = false,
            },
            progress = new Label("", TextStyles.Note) { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(138, -22) },
        ];
    }

    public void Show(FriendListManager.friendInfo friend)
    {
        MainIcon.Show(friend.unit_id);
        (name.Text, progress.Text) = (friend.name, $"ランク {friend.level}　ステージ {friend.stageNum}");
    }
}
