using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Vivevu.Api;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Rules.Wire;
using Vivevu.Server;
using Vivevu.Tests.Api;
using Vivevu.Ui.Pages;

namespace Vivevu.Tests.Server;

/// <summary>The server alone, for games on other machines.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class HostingTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("hosting");

    public void Dispose() => folder.Delete(recursive: true);

    [Test]
    public void WithACertificateItSpeaksHttps()
    {
        using var certificate = SignCertificate(out var options);
        using var server = Start(options);
        using var handler = new HttpClientHandler
        {
            ServerCertificateCustomValidationCallback = (_, shown, _, _) => certificate.Equals(shown),
        };
        using var game = new Caller(server.Address, handler);

        Assert.That(
            (string)game.Data(CallNames.SystemInfo)["asset_url"]!, Does.StartWith("https://").And.EqualTo(server.Address + "assets"));
    }

    [Test, NonParallelizable]
    public void GameLogsThatItDoesntTrustTheCertificate()
    {
        using var certificate = SignCertificate(out var options);
        using var server = Start(options);
        using var client = new TestClient();
        using var downloader = new Downloader();
        var address = new Uri(server.Address + "help.html");
        List<string> log = [];

        using (Faults.Listen(log.Add, log.Add))
        {
            API.Connection(client.Host, address.AbsoluteUri, API.HTTP.GET, datas: null, success: null);
            client.PlayUntil(() => client.Dialogs.IsOpen);

            var page = new PageSource(address).Get(address);
            Assert.That(() => page.GetAwaiter().GetResult(), Throws.Exception);
            PageSource.LogFailure("The page failed.", page);

            log.Add(downloader.Get(address.AbsoluteUri).GetAwaiter().GetResult().Error!);
        }

        Assert.That(log, Has.Count.EqualTo(3).And.All.Contain("certificate"));
    }

    [TestCase(true, "https://festival/assets")]
    [TestCase(false, "http://127.0.0.1:")]
    public void ProxyIsBelievedOnlyWhenItIsSetUp(bool isSetUp, string named)
    {
        using var server = Start("--urls", "http://127.0.0.1:0", $"--ForwardedHeaders_Enabled={isSetUp}");
        using var game = new Caller(server.Address);

        var answer = game.Send(CallNames.SystemInfo, spoil: message =>
        {
            message.Headers.Add("X-Forwarded-Proto", "https");
            message.Headers.Add("X-Forwarded-Host", "festival");
        });

        Assert.That(answer.Body, Does.Contain($"\"asset_url\":\"{named}"));
    }

    [TestCase("https://127.0.0.1:0 --Kestrel:Certificates:Default:Path ", "with ")]
    [TestCase("http://127.0.0.1:99999", "99999")]
    [TestCase("http://127.0.0.1:50x0", "50x0")]
    public void MistakeInItsAddressOrCertificateIsToldInASentence(string options, string words)
    {
        var broken = Path.Combine(folder.FullName, "broken.crt");
        File.WriteAllText(broken, "broken");
        string[] arguments = ["--urls", .. options.Split(' ').Select(word => word.Length == 0 ? broken : word)];

        Assert.That(() => Start(arguments), Throws.InstanceOf<InvalidDataException>().With.Message.Contains(words));
    }

    [Test]
    public void CallerWhoIsGoneInMidRequestIsNoError()
    {
        using var server = Start("--urls", "http://127.0.0.1:0");
        using var caller = new Socket(SocketType.Stream, ProtocolType.Tcp);
        caller.Connect("127.0.0.1", new Uri(server.Address).Port);
        caller.Send(Encoding.ASCII.GetBytes(
            $"POST /{ApiAddress.Prefix}{CallNames.Login} HTTP/1.1\r\nHost: festival\r\nExpect: 100-continue\r\nContent-Length: 100\r\n\r\n"));

        // The server asks for the rest as soon as it reads it.
        var answer = new byte[100];
        Assert.That(Encoding.ASCII.GetString(answer, 0, caller.Receive(answer)), Does.Contain("100 Continue"));

        // Without a time to linger, the connection isn't closed but reset.
        caller.Close(timeout: 0);
    }

    private X509Certificate2 SignCertificate(out string[] options)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var certificate = new CertificateRequest("CN=festival", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        var path = Path.Combine(folder.FullName, "festival");
        File.WriteAllText(path + ".crt", certificate.ExportCertificatePem());
        File.WriteAllText(path + ".key", key.ExportPkcs8PrivateKeyPem());

        options =
        [
            "--urls", "https://127.0.0.1:0",
            "--Kestrel:Certificates:Default:Path", path + ".crt", "--Kestrel:Certificates:Default:KeyPath", path + ".key",
        ];
        return certificate;
    }

    private GameServer Start(params string[] arguments) => GameServer.Start(
        new GameServerOptions
        {
            DataFolder = folder.FullName,
            ContentFolder = BuiltContent.Folder,
            IsPublic = true,
            HostArguments = arguments,
        });
}
