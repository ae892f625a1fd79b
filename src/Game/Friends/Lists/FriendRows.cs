using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>Other players, one below the other. The rows show at once; their units follow one by one.</summary>
public sealed class FriendRows : Node
{
    private const float Width = 722;
    private const float RowDelay = 0.04f;
    private const int RowsInSight = 8;

    private readonly Action<FriendUserData> onProfileData;
    private readonly ScrollColumn list;
    private List<FriendUserData> rows = [];

    public FriendRows(Action<FriendUserData> onProfileData)
    {
        this.onProfileData = onProfileData;
        list = Add(new ScrollColumn(Width, maxHeight: 0) { FillsParent = true });
        list.Items.Padding = new(0, 0, 0, Placing.FooterHeight + 12);
    }

    /// <summary>Told the number of rows when they are shown, and when one leaves.</summary>
    public Action<int>? Counted { get; init; }

    public void Clear() => list.Show(rows = []);

    public void Show(IEnumerable<FriendData.FriendsData> friends)
    {
        rows = [.. friends.Select(friend => new FriendUserData(friend, onProfileData, Remove))];
        list.Show(rows);
        Counted?.Invoke(rows.Count);

        for (var i = 0; i < Math.Min(rows.Count, RowsInSight); i++)
            rows[i].Appear(i * RowDelay);

        // The scene asks, so that a change of page cuts no call short; the next one isn't made.
        var scene = SceneInitializeBase.instance!;
        scene.Run(IELoadUnits(rows, scene));
    }

    private IEnumerator IELoadUnits(List<FriendUserData> built, Node host)
    {
        foreach (var row in built.ToArray().TakeWhile(_ => built == rows && IsLive))
            yield return row.IELoadUnit(host);
    }

    private void Remove(FriendUserData row)
    {
        rows.Remove(row);
        Counted?.Invoke(rows.Count);
    }
}
