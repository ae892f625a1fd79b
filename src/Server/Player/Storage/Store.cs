using Microsoft.Data.Sqlite;

namespace Vivevu.Server.Player;

/// <summary>Keeps all accounts in one database file. Whatever was committed outlives a crash and a power cut.</summary>
public sealed class Store : IDisposable
{
    private static readonly TimeSpan copyInterval = TimeSpan.FromMinutes(1);

    private readonly DatabaseFile file;
    private readonly SqliteConnection connection;
    private readonly Lock storeLock = new();
    private readonly Timer copyTimer;
    private readonly Lock copyLock = new();
    private long copiedChanges = -1;

    public Store(string path)
    {
        file = new DatabaseFile(path);
        file.Repair();
        connection = file.Connect();

        try
        {
            Ask("""
                PRAGMA journal_mode = WAL;
                PRAGMA synchronous = FULL;
                CREATE TABLE IF NOT EXISTS accounts (id INTEGER PRIMARY KEY, device TEXT NOT NULL, state TEXT NOT NULL);
                CREATE INDEX IF NOT EXISTS accounts_by_device ON accounts (device);
                CREATE TABLE IF NOT EXISTS hashes (account INTEGER PRIMARY KEY, hash TEXT NOT NULL);
                CREATE TABLE IF NOT EXISTS replies (
                    asker INTEGER, request TEXT, answer TEXT NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (asker, request));
                CREATE INDEX IF NOT EXISTS replies_by_time ON replies (time);
                """);
            Upgrade();
        }
        catch
        {
            connection.Dispose();
            throw;
        }

        copyTimer = new Timer(_ => KeepCopy(), null, copyInterval, copyInterval);
    }

    /// <summary>Waits until no other transaction runs. One that ends without a commit leaves everything as it was.</summary>
    public Transaction Begin() => new(connection, storeLock);

    public void Dispose()
    {
        copyTimer.DisposeAsync().AsTask().Wait();
        KeepCopy();

        lock (storeLock)
            connection.Dispose();
    }

    private void Upgrade()
    {
        using (var transaction = Begin())
        {
            var isAnyUpgraded = transaction.UpgradeAccounts();
            transaction.Commit();

            if (!isAnyUpgraded)
                return;
        }

        // What the earlier form held in the clear must not linger in free pages.
        Ask("VACUUM; PRAGMA wal_checkpoint(TRUNCATE);");
    }

    private void KeepCopy()
    {
        lock (copyLock)
        {
            if (connection.State != System.Data.ConnectionState.Open
                || Ask("SELECT total_changes()") is not long changes || changes == copiedChanges)
                return;

            if (file.KeepCopy())
                copiedChanges = changes;
        }
    }

    private object? Ask(string text)
    {
        lock (storeLock)
        {
            using var command = new SqliteCommand(text, connection);
            using var reader = command.ExecuteReader();
            var first = reader.Read() ? reader.GetValue(0) : null;

            // Only this runs the further statements and tells their errors.
            while (reader.NextResult())
                continue;

            return first;
        }
    }
}
