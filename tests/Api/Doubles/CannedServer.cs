using System.Text;
using Vivevu.Api;
using Vivevu.Rules;
using Vivevu.Rules.Wire;
using Vivevu.Tests.Assets;

namespace Vivevu.Tests.Api;

/// <summary>Takes the place of the game server for one call, and answers it as told.</summary>
internal sealed class CannedServer : IDisposable
{
    private readonly FileServer server = new();
    private readonly string call;

    public CannedServer(string call, int code = 0, string data = "{}")
    {
        this.call = call;
        Answer(code, data);
        Urls._home = server.Address;
    }

    /// <summary>The requests that came, decrypted.</summary>
    public IEnumerable<string> Heard => server.Bodies.Select(new RequestSeal(Settings.Current.Request).Open);

    public void Answer(int code, string data = "{}") => server.Files[$"/{ApiAddress.Prefix}{call}"]
        = Encoding.UTF8.GetBytes($$"""{ "returnCode": {{code}}, "errorMessage": "0", "errorDetail": "0", "data": {{data}} }""");

    public void Dispose() => server.Dispose();
}
