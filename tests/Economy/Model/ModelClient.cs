using System.Text.Json;
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Bundles;
using Vivevu.Server.Api;
using Vivevu.Server.App;
using Vivevu.Server.Pages;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Economy;

/// <summary>
/// Sends the server's real calls for one account in memory, without wire and database.
/// The model player may read the account, but changes it only by these calls.
/// </summary>
public sealed class ModelClient
{
    private readonly Dictionary<string, ICall> calls;

    public ModelClient(GameTables tables, ServerTime start, int seed)
    {
        (Tables, Time, Random) = (tables, start, new Random(seed));
        Server = new CallFactory(tables, new WebPages(Path.Combine(BuiltContent.Folder, ContentKind.Page.Folder)));
        calls = Server.Calls().ToDictionary(call => call.Name);
        Account = Server.Get<InitCall>().Begin(1, "device", start);
        Ledger = new Ledger(Account);
    }

    public GameTables Tables { get; }

    public CallFactory Server { get; }

    public Account Account { get; }

    public Ledger Ledger { get; }

    /// <summary>The calls that the server has carried out at least once.</summary>
    public HashSet<string> Granted { get; } = [];

    public Random Random { get; }

    public ServerTime Time { get; set; }

    public int Coins => Account.Purse.Coins;

    public int Prime => Account.Purse.Free + Account.Purse.Bought;

    public int Count(PresentType kind, int id) => Account.Items.Count(kind, id);

    public Reply Ask(string call, JsonObject? values = null)
    {
        // Only calls about other real players need the database, and this player knows none.
        var context = new CallContext(null!, Time, Random, "");
        Account.Counters.StartNewPeriods(Time);
        var reply = calls[call].Answer(new Request(JsonSerializer.SerializeToElement(values ?? []), context) { Account = Account });
        Ledger.Record(call);

        if (reply.Code == 0)
            Granted.Add(call);

        return reply;
    }

    /// <summary>A call that the server may refuse.</summary>
    public bool Try(string call, JsonObject? values = null) => Ask(call, values).Code == 0;

    /// <summary>A call that the game would offer now, so that a refusal is a fault.</summary>
    public JsonNode Do(string call, JsonObject? values = null) => Ask(call, values) is { Code: 0 } reply
        ? reply.Data ?? new JsonObject()
        : throw new InvalidOperationException($"{call} refused {values?.ToJsonString()}.");
}
