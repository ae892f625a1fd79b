using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Garden;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Garden;

/// <summary>The garden's early models, to which no button leads.</summary>
public class OlderGardenTests
{
    [Test]
    public void TheModelGreetsAndLeadsToItsScreensAndBack()
    {
        using var game = new TestGame(SceneName.Home);

        game.Open("Goldfish_Prototype").Until("遊びに来ました").Tap("OK").Tap("水").Tap("水から もどる");
        Assert.That(game.Sees("水から もどる"), Is.False);
    }

    [Test]
    public void AStrollingFriendGivesStaminaOnce()
    {
        using var game = new TestGame(SceneName.Home);
        game.Open("Goldfish_FriendStamina").Wait(0.5f);

        // The one on the left has something to give.
        TapFirstFriend().Until("0→10").Tap("OK!").Wait(0.5f);
        TapFirstFriend().Until("既に");

        TestGame TapFirstFriend()
        {
            var friend = game.Find<FriendManager>().All<AvaterManager>().First();
            friend.Name = "first_friend";
            return game.Tap(friend.Name);
        }
    }

    [Test]
    public void TheDecorationListTurnsRoundItsPages()
    {
        using var game = new TestGame(SceneName.Home);
        game.Open("GoldFish_InteriorList");

        // The game's own decorations fit on one page.
        game.Find<InteriorList>().ListSetting([.. Enumerable.Repeat<(string?, bool)>((null, false), 20)]);
        game.Wait(0.5f);
        var first = game.Find<InteriorList>().All<Node>().First(node => node.Name == "element1");
        var place = first.WorldPosition.X;

        game.Tap("まえ").Wait(0.5f);
        Assert.That(first.WorldPosition.X, Is.LessThan(place), "before the first page comes the last");

        game.Tap("つぎ").Wait(0.5f);
        Assert.That(first.WorldPosition.X, Is.EqualTo(place).Within(0.1));
    }
}
