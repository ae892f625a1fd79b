using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>An early idea, with made-up friends: up to three stroll about, and each gives stamina once. No button leads here.</summary>
[Template("Goldfish_FriendStamina")]
public sealed class FriendManager : ColumnPopup
{
    private const int Shown = 3;
    private const int Gift = 10;
    private const string FriendName = "てすとフレンド";

    private readonly Friend[] friends = [new(1, HasGiven: true), new(3), new(6, IsShown: false), new(10, HasGiven: true), new(24)];
    private readonly Row lawn;
    private int stamina;

    public FriendManager()
        : base("フレンド")
    {
        lawn = Body.Add(new Row { Size = new(BodyWidth, 300) });
        Buttons.AddBack("閉じる", Close);
    }

    protected override void OnStarted()
    {
        World!.Random.Shuffle(friends);

        // Those who still have stamina to give come first.
        foreach (var friend in friends.Where(friend => friend.HasGiven || friend.IsShown).OrderBy(friend => friend.HasGiven).Take(Shown))
        {
            var hasGiven = friend.HasGiven;
            var avatar = new AvaterManager(friend.Character);
            lawn.Add(new Node { Size = new(180, 200), Children = [avatar] });

            avatar.Touch.Clicked = _ =>
            {
                Greet(hasGiven);
                hasGiven = true;
            };
        }
    }

    private void Greet(bool hasGiven)
    {
        var before = stamina;
        stamina += hasGiven ? 0 : Gift;

        var text = hasGiven
            ? $"{FriendName}さんからは既に\r\nスタミナを受け取っています！"
            : $"{FriendName}さんからスタミナを\r\nもらいました！\r\n \r\n{before}→{stamina}";

        LetWalk(false);
        PopupManager.instance?.OpenSimple(text, "フレンド", "OK!", closeAction: () => LetWalk(true));
    }

    private void LetWalk(bool isWalking)
    {
        foreach (var avatar in All<AvaterManager>())
            avatar.IsWalking = isWalking;
    }

    private sealed record Friend(int Character, bool HasGiven = false, bool IsShown = true);
}
