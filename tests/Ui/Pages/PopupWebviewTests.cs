/*
 * Presses the back key while a web page or the notices are still on their way, and checks that no
 * popup stays open. Each test runs a whole TestGame, and the waits are kept short so that the key
 * comes before any answer.
 */
using System.Net;
using System.Net.Sockets;
using Vivevu.App;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui.Pages;

public class PopupWebviewTests
{
    [Test]
    public void TheBackKeyLeavesAPageThatDoesNotCome()
    {
        // Port 0 lets the system pick a free one. The listener takes the connection but never
        // replies, so the page stays pending.
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        using var game = new TestGame();
        StaticFunctions.OpenWebview($"http://{silent.LocalEndpoint}/");

        game.Wait(1).Back().Wait(1);
        Assert.That(PopupManager.instance!.IsOpen(), Is.False);
    }

    [Test]
    public void TheBackKeyLeavesNoticesThatAreSlowToCome()
    {
        using var game = new TestGame(SceneName.MenuList);
        // Only about a second passes before the key, well within the server's delay of 5.
        game.ServerSlow(5).Tap("お知らせ").Wait(1).Back().Wait(1);
        Assert.That(PopupManager.instance!.IsOpen(), Is.False);
    }
}
