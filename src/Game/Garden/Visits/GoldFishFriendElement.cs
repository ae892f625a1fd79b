/*
 * Lays out one row of fixed size from a friend's details and a button, and leaves what the button
 * does to the action passed in.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>A friend's row, with the button to their garden.</summary>
public sealed class GoldFishFriendElement : Node
{
    public GoldFishFriendElement(FriendListManager.friendInfo info, Action visit)
    {
        Size = new(700, 146);
        var row = Add(new ListRow { FillsParent = true });
        row.Add(new FriendGlance().At(271, Size.Y / 2)).Show(info.Friend, info.unit_id);
        row.AddButton("訪問", ButtonTone.Jade, visit);
    }
}
