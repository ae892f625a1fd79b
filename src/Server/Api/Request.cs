using System.Text.Json;
using Vivevu.Server.Player;

namespace Vivevu.Server.Api;

/// <summary>What all calls can use: the database transaction, the time, the random source and the server's root address.</summary>
public sealed record CallContext(Transaction Accounts, ServerTime Time, Random Random, string Root);

/// <summary>A call's input: the caller's account and the values that were sent.</summary>
public sealed class Request(JsonElement body, CallContext context)
{
    // The game sends some twenty at most, and all other players wait while a call works through them.
    private const int LongestList = 100;

    private Account? account;

    /// <summary>The caller's account. A call that creates one sets it, and it is saved with the reply.</summary>
    public Account Account
    {
        get => account ?? throw new BadRequestException("Nobody has logged in.", 401);
        set => account = value;
    }

    public bool HasAccount => account is not null;

    /// <summary>For reading other players, and for calls that identify the caller themselves.</summary>
    public Transaction Accounts => context.Accounts;

    public ServerTime Time => context.Time;

    public long Now => context.Time.Seconds;

    public Random Random => context.Random;

    /// <summary>The server's own address as the game knows it, with a slash at the end.</summary>
    public string Root => context.Root;

    public int Int(string key) => Find(key, JsonValueKind.Number).TryGetInt32(out var value) ? value : throw Wrong(key);

    public long Long(string key) => Find(key, JsonValueKind.Number).TryGetInt64(out var value) ? value : throw Wrong(key);

    public bool Bool(string key) => Find(key, JsonValueKind.True, JsonValueKind.False).GetBoolean();

    public string Text(string key) => Find(key, JsonValueKind.String).GetString()!;

    public bool Has(string key) => body.TryGetProperty(key, out _);

    public IReadOnlyList<int> Ints(string key)
        => [.. List(key)
            .Select(item => item.ValueKind == JsonValueKind.Number && item.TryGetInt32(out var value) ? value : throw Wrong(key))];

    /// <summary>A list of records, each read like a request of its own.</summary>
    public IReadOnlyList<Request> Rows(string key)
        => [.. List(key).Select(row => row.ValueKind == JsonValueKind.Object ? new Request(row, context) : throw Wrong(key))];

    private IEnumerable<JsonElement> List(string key)
        => Find(key, JsonValueKind.Array) is var list && list.GetArrayLength() <= LongestList
            ? list.EnumerateArray()
            : throw new BadRequestException($"{key} is too long.");

    private JsonElement Find(string key, params ReadOnlySpan<JsonValueKind> kinds)
        => body.TryGetProperty(key, out var value) && kinds.Contains(value.ValueKind) ? value : throw Wrong(key);

    private static BadRequestException Wrong(string key) => new($"{key} is missing or has the wrong form.");
}
