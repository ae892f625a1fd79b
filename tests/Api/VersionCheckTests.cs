/*
 * Runs the version check against a canned server answer and checks what the player is told and
 * whether the game may go on. Each case writes its two numbers into the answer, presses a button
 * of the first dialog and then plays until the callback has delivered a result.
 */
using Vivevu.Api;
using Vivevu.Rules.Wire;

namespace Vivevu.Tests.Api;

[NonParallelizable]
public class VersionCheckTests
{
    [TestCase(0, 1, false, false, "点検中")]
    [TestCase(1, 0, false, true, "【2.0】.*しますか？")]
    [TestCase(1, 1, false, false, "しますか？", "点検中")]
    [TestCase(1, 1, true, false, "しますか？", "^http")]
    [TestCase(2, 1, false, false, "【2.0】.*します。", "^http")]
    public void UpdateOrNoticeKeepsThePlayerAtTheTitle(int demand, int notice, bool wantsUpdate, bool mayGoOn, params string[] told)
    {
        using var client = new TestClient();
        using var server = new CannedServer(CallNames.SystemInfo, data: $$"""
            { "kiyaku_url": "", "kiyaku_url_ios": "", "shiki_url": "", "toku_url": "", "asset_url": "",
              "android_app_force": {{demand}}, "android_app_var": "2.0", "system": {{notice}}, "info": "点検中" }
            """);
        bool? result = null;

        client.Host.Run(StaticAPI.IEVarsionCheck(client.Host, answer => result = answer));
        client.PlayUntil(() => client.Dialogs.Told.Count > 0);

        if (wantsUpdate)
            client.Dialogs.PressFirst();
        else
            client.Dialogs.PressSecond();

        client.PlayUntil(() => result is not null);

        Assert.That(result, Is.EqualTo(mayGoOn));
        Assert.That(client.Dialogs.Told, Has.Count.EqualTo(told.Length));

        // The line breaks go because a dot in a pattern doesn't match them. The counts are
        // compared beforehand since Zip would silently stop at the shorter list.
        foreach (var (text, pattern) in client.Dialogs.Told.Zip(told))
            Assert.That(text.Replace("\n", ""), Does.Match(pattern));
    }
}
