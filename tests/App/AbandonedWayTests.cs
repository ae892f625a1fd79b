/*
 * Checks that a player who gives up on a way while the connection is bad, and goes home, doesn't
 * meet its remains on a later visit elsewhere.
 */
using Vivevu.App;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.App;

public class AbandonedWayTests
{
    [TestCase("メニュー > もちもの", "調合屋", "x ∞")]
    [TestCase("プロフィール > お供を かえる", "仲間", "お供を えらぶ")]
    [TestCase("フレンド > 訪問 > はい", "お庭", "さんの庭を訪問中です。")]
    [TestCase("event_banner_0003 > 走る！ > 調合屋へ > 仙桃の木", "event_banner_0002", "もっていくアイテム")]
    public void WhoGoesHomeOnTheWayIsntTakenThereLater(string way, string later, string notWanted)
    {
        using var game = new TestGame().Do("befriend 100216").Reach(5);
        var steps = way.Split(" > ");

        // These steps still have a working server. Only the last one is tapped once the connection
        // is lossy, so that is where the way breaks off.
        foreach (var step in steps[..^1])
            Follow(step);

        game.Do($"onward \"{steps[^1]}\"").ServerLossy().Tap(steps[^1]).Until("ホームへ").Wait(0.5f).Tap("ホームへ").UntilScene(SceneName.Home);

        Follow(later);
        game.Until(() => game.Scene is not (SceneName.Home or SceneName.Loading)).UntilScene(game.Scene).Wait(2);
        Assert.That(game.Sees(notWanted), Is.False);

        void Follow(string step) => game.Do($"onward \"{step}\"").Tap(step);
    }
}
