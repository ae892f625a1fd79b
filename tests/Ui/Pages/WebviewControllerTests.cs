/*
 * Loads pages into a WebviewController from a small local server or from the package folder, and
 * checks what is shown and what is requested. Load ties the steps together: it runs the given
 * action, steps the world until the view reports a change, then lets it settle. Serve answers with
 * one page under "/page".
 */
using Vivevu.Api;
using Vivevu.Assets;
using Vivevu.Tests.Assets;
using Vivevu.Ui.Pages;

namespace Vivevu.Tests.Ui.Pages;

public class WebviewControllerTests : WorldTests
{
    [Test]
    public void APageLoadedAheadShowsOnlyWhenAskedAndComesOnce()
    {
        using var server = Serve("<p>lantern</p>");
        var view = World.Root.Add(new WebviewController(new(600, 800)) { pathOrUrl = $"{server.Address}/page" });
        // PreLoad fetches the page without showing it. Opening it afterwards must use what has
        // come, so the server still counts a single request.
        Load(view, () => view.PreLoad());
        Assert.That(Driver.Sees("lantern"), Is.False);

        view.OpenWebview();
        Driver.Wait(0.1f);
        Assert.That(Driver.Sees("lantern"));
        Assert.That(server.Requests, Has.Count.EqualTo(1));
    }

    [Test]
    public void APageCanComeFromTheGamesPackage()
    {
        AppPackage.Folder = Directory.CreateTempSubdirectory("package").FullName;
        File.WriteAllText(Path.Combine(AppPackage.Folder, "page.html"), "<p>灯り</p>");
        var view = World.Root.Add(new WebviewController(new(600, 800)) { isStreamingLoad = true });
        Load(view, () => view.OpenWebview("page.html"));
        // The folder can go before the check, because the page has been read by then.
        Directory.Delete(AppPackage.Folder, recursive: true);

        Assert.That(Driver.Sees("灯り"));
    }

    [Test]
    public void OnlyASupportDeskElsewhereGetsItsHeadersBack([Values] bool isElsewhere)
    {
        using var server = Serve("<p><a href=\"page\">next</a></p>");
        // The home address decides whether the same server counts as the game's own or as one
        // elsewhere. Only in the second case does the next request carry the header.
        Urls._home = isElsewhere ? "https://game.example/" : $"{server.Address}/";
        var view = World.Root.Add(new WebviewController(new(600, 800)));
        Load(view, () => view.OpenWebviewForm($"{server.Address}/page", []));
        Load(view, () => Driver.Tap("next"));

        Assert.That(server.Headers.Contains("X-Request-Id: 7", StringComparer.OrdinalIgnoreCase), Is.EqualTo(isElsewhere));
    }

    private static FileServer Serve(string html) => new() { Files = { ["/page"] = System.Text.Encoding.UTF8.GetBytes(html) } };

    /// <summary>
    /// Changed is set before the action runs, so a page that comes at once isn't missed.
    /// </summary>
    private void Load(WebviewController view, Action ask)
    {
        var hasCome = false;
        view.Changed = _ => hasCome = true;
        ask();
        World.StepUntil(() => hasCome);
        Driver.Wait(0.3f);
    }
}
