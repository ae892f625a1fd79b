using Vivevu.Assets;

namespace Vivevu.Tests.Assets;

public class DownloaderTests
{
    [TestCase("breaks twice", 3, true)]
    [TestCase("always breaks", 3, false)]
    [TestCase("refuses", 1, false)]
    [TestCase("says nothing", 1, false)]
    public async Task OnlyABrokenConnectionIsTriedAgain(string trouble, int mostRequests, bool comes)
    {
        using var server = new FileServer { Cuts = trouble switch { "breaks twice" => 2, "always breaks" => int.MaxValue, _ => 0 } };
        using var downloader = new Downloader();

        if (trouble != "refuses")
            server.Files["/lamp"] = "lamp"u8.ToArray();

        if (trouble == "says nothing")
        {
            server.Gate.Reset();
            downloader.Patience = TimeSpan.FromMilliseconds(200);
        }

        var download = await downloader.Get(server.Address + "/lamp");
        server.Gate.Set();

        Assert.That(download.Bytes, comes ? Is.EqualTo("lamp"u8.ToArray()) : Is.Null);
        Assert.That(server.Requests, Has.Count.AtMost(mostRequests));
    }
}
