using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Vivevu.Server.Player;

/// <summary>All that one call reads and writes.</summary>
public sealed class Transaction : IDisposable
{
    // Players read ids out to each other, and those of the simulated players have six digits too.
    private const long FirstId = 100_001;

    // A player may leave the "try again" popup open overnight.
    private const long ReplyLifetime = 3 * 86400;

    private readonly SqliteConnection connection;
    private readonly DatabaseFile file;
    private readonly Lock storeLock;
    private readonly SqliteTransaction transaction;
    private readonly Dictionary<long, string> loaded = [];
    private readonly Dictionary<long, Exception> unreadable = [];

    /// <param name="file">Its copy helps out with accounts that can't be read.</param>
    public Transaction(SqliteConnection connection, DatabaseFile file, Lock storeLock)
    {
        this.connection = connection;
        this.file = file;
        this.storeLock = storeLock;
        storeLock.Enter();

        try
        {
            transaction = connection.BeginTransaction();
        }
        catch
        {
            storeLock.Exit();
            throw;
        }
    }

    /// <summary>An account that was damaged, or deleted by mistake, comes back from the last good copy or counts as missing.</summary>
    /// <remarks>So does one that only another version of the server can read, but it stays as it is. See <see cref="FindOwn"/>.</remarks>
    public Account? Find(long id)
    {
        string device, state;

        // Who deletes an account on purpose also empties its hash.
        using (var command = Command("""
            SELECT device, state FROM accounts WHERE id = $1
            UNION ALL SELECT '', '' FROM hashes WHERE account = $1 AND hash <> ''
            """, id))
        using (var reader = command.ExecuteReader())
        {
            if (!reader.Read())
                return null;

            (device, state) = (reader.GetString(0), reader.GetString(1));
        }

        var account = AccountFormat.Find(id, state, out var fault);

        if (account?.Credentials.DeviceHash == device)
        {
            loaded[id] = state;
            return account;
        }

        // What still is as it was saved has no damage, and an older copy would take away what was played since.
        if (fault is not null && Ask("SELECT hash FROM hashes WHERE account = $1", id) as string == Credentials.Hash(state))
        {
            unreadable[id] = fault;
            return null;
        }

        account ??= file.Restore(id);

        if (account is not null)
            Save(account);

        return account;
    }

    /// <summary>An account for its own player, who would begin anew if it only seemed to be missing.</summary>
    /// <exception cref="UnreadableAccountException">It is there, but only another version of the server can read it.</exception>
    public Account? FindOwn(long id)
        => Find(id) ?? (unreadable.TryGetValue(id, out var fault) ? throw new UnreadableAccountException(id, fault) : null);

    /// <summary>Whether the host has deleted this account.</summary>
    public bool IsDeleted(long id)
        => Ask("SELECT 1 FROM hashes WHERE account = $1 AND hash = '' AND account NOT IN (SELECT id FROM accounts)", id) is not null;

    /// <summary>The account that was created on a device, or last transferred to it.</summary>
    /// <inheritdoc cref="FindOwn" path="/exception"/>
    public Account? FindByDevice(string device)
    {
        if (!Credentials.IsDeviceId(device))
            return null;

        // The column only helps to search. Whose device it is, the account itself tells.
        var hash = Credentials.Hash(device);
        return Ids("SELECT id FROM accounts WHERE device = $1 ORDER BY id DESC", hash)
            .Select(FindOwn)
            .FirstOrDefault(account => account?.Credentials.DeviceHash == hash);
    }

    /// <summary>An id that nobody has had. The hash of an account that was deleted by hand stays, and with it the id.</summary>
    public long NextId() => 1 + (long)Ask(
        "SELECT MAX(COALESCE((SELECT MAX(id) FROM accounts), 0), COALESCE((SELECT MAX(account) FROM hashes), 0), $1)", FirstId - 1)!;

    /// <summary>Writes the account, and tells whether it had changed at all.</summary>
    public bool Save(Account account)
    {
        var state = AccountFormat.Write(account);

        if (loaded.TryGetValue(account.Id, out var before) && before == state)
            return false;

        // A table that a host has copied by CREATE TABLE AS has no primary key, so REPLACE would only add to it.
        Do("DELETE FROM accounts WHERE id = $1", account.Id);
        Do("INSERT INTO accounts (id, device, state) VALUES ($1, $2, $3)", account.Id, account.Credentials.DeviceHash, state);
        Do("INSERT OR REPLACE INTO hashes (account, hash) VALUES ($1, $2)", account.Id, Credentials.Hash(state));
        loaded[account.Id] = state;
        return true;
    }

    /// <summary>Brings the accounts of an earlier version up to date, and tells whether there were any.</summary>
    public bool UpgradeAccounts()
    {
        var version = (long)Ask("PRAGMA user_version")!;

        if (version > AccountFormat.Version)
            throw new NewerDatabaseException(version);

        if (version == AccountFormat.Version)
            return false;

        var ids = Ids("SELECT id FROM accounts");

        foreach (var account in ids.Select(Find).OfType<Account>())
            Save(account);

        foreach (var (id, fault) in unreadable)
            Trace.TraceWarning($"Server: {new UnreadableAccountException(id, fault).Message}");

        // Replies to callers who had no account yet hold their keys.
        Do("DELETE FROM replies WHERE asker = 0");
        Do($"PRAGMA user_version = {AccountFormat.Version}");
        return ids.Count > 0;
    }

    public string? FindReply(long asker, string call, string request)
        => (string?)Ask("SELECT answer FROM replies WHERE asker = $1 AND request = $2", asker, $"{call}/{request}");

    public void KeepReply(long asker, string call, string request, string answer, long now)
    {
        if (request.Length == 0)
            return;

        Do("INSERT INTO replies (asker, request, answer, time) VALUES ($1, $2, $3, $4)", asker, $"{call}/{request}", answer, now);
        Do("DELETE FROM replies WHERE time < $1", now - ReplyLifetime);
    }

    public void Commit() => transaction.Commit();

    public void Dispose()
    {
        try
        {
            transaction.Dispose();
        }
        finally
        {
            storeLock.Exit();
        }
    }

    private List<long> Ids(string query, params ReadOnlySpan<object> values)
    {
        using var command = Command(query, values);
        using var reader = command.ExecuteReader();
        List<long> ids = [];

        while (reader.Read())
            ids.Add(reader.GetInt64(0));

        return ids;
    }

    private object? Ask(string text, params ReadOnlySpan<object> values)
    {
        using var command = Command(text, values);
        return command.ExecuteScalar();
    }

    private void Do(string text, params ReadOnlySpan<object> values)
    {
        using var command = Command(text, values);
        command.ExecuteNonQuery();
    }

    private SqliteCommand Command(string text, params ReadOnlySpan<object> values)
    {
        var command = connection.CreateCommand();
        command.Transaction = transaction;
        command.CommandText = text;

        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i]);

        return command;
    }
}
