/*
 * Measures how long a call to the game server takes over HTTP. A server is started on a temporary
 * folder, a player is registered, and sixty stages are played through so that the account holds
 * some progress. Then a hundred rounds of three different calls are timed and the middle value is
 * returned. Begin has to run before the stages, because the id and key it stores go out with each
 * later request.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server;

namespace Vivevu.Play.Bench;

/// <summary>Times calls over the real wire, for a player who is well on the way.</summary>
public sealed class ServerMeasure : IDisposable
{
    private const int Stages = 60;
    private const int Rounds = 100;

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("measure");
    private readonly HttpClient web = new();
    private readonly GameServer server;
    private long id;
    private string key = "";

    /// <summary>
    /// Field initializers run before this body, so the folder exists by the time the server is
    /// given its path.
    /// </summary>
    private ServerMeasure(string content)
        => server = GameServer.Start(new GameServerOptions { DataFolder = folder.FullName, ContentFolder = content });

    /// <summary>Milliseconds from request to reply, in the middle of calls that read, write and refresh everything.</summary>
    public static double CallInTheMiddle(string content)
    {
        using var measure = new ServerMeasure(content);
        measure.Begin();

        for (var stage = 1; stage <= Stages; stage++)
            measure.PlayStage(stage);

        // As many as there are rounds, since each round below makes one InGameStart call.
        measure.server.Accounts.Change(measure.id, account => account.Play.PaidStarts = Rounds);
        var times = new List<double>();

        for (var round = 0; round < Rounds; round++)
        {
            times.Add(measure.Time(CallNames.NewMyPage, new() { [UnitKey.UniqueId] = 1 }));
            times.Add(measure.Time(CallNames.UserItem, []));
            times.Add(measure.Time(CallNames.InGameStart, new() { [StageKey.Mode] = 0 }));
        }

        times.Sort();
        // 100 rounds of 3 calls give 300 times, so this picks index 150 of the sorted list. A few
        // very slow calls hardly move it, as they would an average.
        return times[times.Count / 2];
    }

    public void Dispose()
    {
        // The folder goes last, because the server uses it until it is disposed.
        web.Dispose();
        server.Dispose();
        folder.Delete(recursive: true);
    }

    private void Begin()
    {
        // This call is sent before the player is known; its reply brings the key and id.
        var data = Send(CallNames.Init, new() { [StartKey.DeviceId] = "measure" });
        key = (string)data[StartKey.UserKey]!;
        id = (long)data[StartKey.User]![PlayerKey.UserId]!;
    }

    private void PlayStage(int stage)
    {
        server.Accounts.Admit(id, stage);
        // The play key from the start reply must go back with the clear call.
        var play = (string)Send(CallNames.InGameStart, new() { [StageKey.Mode] = 0 })[StageKey.PlayKey]!;

        Send(CallNames.InGameClear, new()
        {
            [StageKey.PlayKey] = play,
            [StageKey.ClearFlag] = 0,
            [StageKey.UsedItems] = new JsonArray(),
            [StageKey.EventId] = 0,
            [StageKey.StageId] = stage,
            [StageKey.ClearLevel] = 3,
            [StageKey.Score1] = 9000,
            [StageKey.Bubbles1] = 60,
            [StageKey.Skills1] = 2,
        });
    }

    private double Time(string name, JsonObject values)
    {
        // The span covers building the request and parsing the reply as well as the wire.
        var start = Stopwatch.GetTimestamp();
        Send(name, values);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private JsonNode Send(string name, JsonObject values)
    {
        using var request = BareRequest.For(server.Address, name, values, id, key);
        using var reply = web.Send(request);
        // Throws on a failure status, so a refused call can't pass for a quick one.
        reply.EnsureSuccessStatusCode();
        return JsonNode.Parse(reply.Content.ReadAsStream())![ReplyKey.Data]!;
    }
}
