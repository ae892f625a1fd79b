using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vivevu.Server.Player;

/// <summary>The stored form of an account, and the steps that bring earlier versions up to date.</summary>
public static class AccountFormat
{
    // Step n turns version n into version n + 1. Steps are only ever added at the end. For a new property one that does nothing
    // is enough: by the version an older server knows that it can't read the accounts.
    private static readonly Action<JsonObject>[] steps =
    [
        HashSecrets, CountVisitorsInSeconds, RenameEarlyProperties, NotePartyOfPlay, ForgetDueDraw, RenumberMissions,
    ];

    private static readonly string beginning = $"{{\"{nameof(Account.Version)}\":{Version},";

    public static int Version => steps.Length;

    public static string Write(Account account) => JsonSerializer.Serialize(account, AccountJson.Default.Account);

    public static Account Read(string state) => JsonSerializer.Deserialize(state, AccountJson.Default.Account)!;

    /// <summary>An account of this or an earlier version; null if it can't be read, or is somebody else's.</summary>
    public static Account? Find(long id, string state) => Find(id, state, out _);

    /// <param name="fault">Why it can't be read.</param>
    /// <inheritdoc cref="Find(long, string)"/>
    public static Account? Find(long id, string state, out Exception? fault)
    {
        try
        {
            var account = Read(state.StartsWith(beginning, StringComparison.Ordinal) ? state : Upgrade(state).ToJsonString());
            fault = null;
            return account.Id == id ? account : null;
        }
        catch (Exception error)
        {
            // A damaged text can fail each step in a way of its own.
            fault = error;
            return null;
        }
    }

    /// <summary>An account of any earlier version, in today's form.</summary>
    public static JsonObject Upgrade(string state)
    {
        var account = JsonNode.Parse(state) as JsonObject ?? throw new JsonException("An account is a record.");

        foreach (var step in steps.Skip((int?)account[nameof(Account.Version)] ?? 0))
            step(account);

        account[nameof(Account.Version)] = Version;
        return account;
    }

    private static void HashSecrets(JsonObject account)
    {
        var leftKeys = Take(account["Passage"]?.AsObject(), "LeftKeys")?.AsArray() ?? [];

        account["Credentials"] = new JsonObject
        {
            ["DeviceHash"] = Hash(Take(account, "Device")),
            ["KeyHash"] = Hash(Take(account, "Key")),
            ["LeftKeyHashes"] = new JsonArray([.. leftKeys.Select(Hash)]),
        };

        static JsonNode Hash(JsonNode? secret) => (string?)secret is { Length: > 0 } text ? Credentials.Hash(text) : "";
    }

    private static void CountVisitorsInSeconds(JsonObject account)
    {
        var garden = account["Garden"]?.AsObject();
        var days = ((int?)Take(garden, "ReportedDay") ?? 0) - DateOnly.FromDateTime(DateTime.UnixEpoch).DayNumber;

        if (days > 0)
            garden!["VisitorsUntil"] = days * 86400L;
    }

    // These two names were changed before every change of a name had its step.
    private static void RenameEarlyProperties(JsonObject account)
    {
        Take(account["Garden"]?.AsObject(), "NewVisitors");

        foreach (var peach in account["Peaches"]?["Peaches"]?.AsArray().OfType<JsonObject>() ?? [])
        {
            if (Take(peach, "BornAt") is { } time)
                peach["CreatedAt"] = time;
        }
    }

    private static void NotePartyOfPlay(JsonObject account)
    {
        if (account["Play"] is JsonObject play && account["Units"]?["Party"] is { } party)
            play["Party"] = party.DeepClone();
    }

    // Whether the tutorial's draw was made shows in the counters.
    private static void ForgetDueDraw(JsonObject account) => Take(account["Tutorials"]?.AsObject(), "IsDrawDue");

    // The missions' lists follow their numbers, and those for beginners came late in them.
    private static void RenumberMissions(JsonObject account)
    {
        int[] others =
        [
            1081, 1851, 1911, 1921, 1091, 1452, 1852, 1061, 1841, 1402, 1011, 1801, 1902, 1302,
            1912, 1903, 1021, 1421, 1561, 1922, 1171, 1381, 1721, 1581, 1031, 1032, 1321,
        ];

        Renumber("Today", id => id == 106 ? 100 : id);
        Renumber("Ever", id => id switch
        {
            > 300 and <= 318 => 1000 + (50 * (id - 300)),
            > 320 and <= 347 => others[id - 321],
            > 350 and <= 356 => 1001 + (150 * (id - 350)),
            _ => id,
        });

        void Renumber(string tally, Func<int, int> numberOf)
        {
            if (account["Deeds"]?[tally] is JsonObject counts && counts["Claimed"] is JsonArray claimed)
                counts["Claimed"] = new JsonArray([.. claimed.Select(id => (JsonNode)numberOf((int)id!))]);
        }
    }

    private static JsonNode? Take(JsonObject? owner, string name)
    {
        var value = owner?[name];
        owner?.Remove(name);
        return value;
    }
}
