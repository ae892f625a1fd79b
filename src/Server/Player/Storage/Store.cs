using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Vivevu.Server.Player;

/// <summary>Keeps all accounts in one database file. Whatever was committed outlives a crash and a power cut.</summary>
public sealed class Store : IDisposable
{
    // Copying a large database takes a while, and shall take no more than a hundredth of the time.
    private const int RestAfterCopy = 100;
    private static readonly TimeSpan shortestRest = TimeSpan.FromMinutes(1);

    private readonly DatabaseFile file;
    private readonly SqliteConnection connection;
    private readonly Lock storeLock = new();
    private readonly CancellationTokenSource end = new();
    private readonly Task copying;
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
            Restore(DatabaseFile.FindDamaged(connection));
        }
        catch
        {
            connection.Dispose();
            throw;
        }

        copying = KeepCopies();
    }

    /// <summary>Waits until no other transaction runs. One that ends without a commit leaves everything as it was.</summary>
    public Transaction Begin() => new(connection, file, storeLock);

    public void Dispose()
    {
        if (end.IsCancellationRequested)
            return;

        end.Cancel();
        copying.Wait();
        KeepCopy();
        end.Dispose();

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

    private async Task KeepCopies()
    {
        var lastTook = TimeSpan.Zero;

        while (true)
        {
            await Task.Delay(shortestRest + (lastTook * RestAfterCopy), end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

            if (end.IsCancellationRequested)
                return;

            var start = Stopwatch.GetTimestamp();
            KeepCopy();
            lastTook = Stopwatch.GetElapsedTime(start);
        }
    }

    private void KeepCopy()
    {
        var changes = (long)Ask("SELECT total_changes()")!;

        if (changes == copiedChanges)
            return;

        try
        {
            // Damaged accounts come back from the last copy, as long as that has them.
            file.RenewCopy(Restore);
            copiedChanges = changes;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            Trace.TraceWarning($"Server: no new copy of the database was made. {error.Message}");
        }
    }

    /// <summary>Takes accounts from the last good copy, and tells whether it had any of them.</summary>
    private bool Restore(IReadOnlyList<long> damaged)
    {
        using var transaction = Begin();
        var restored = damaged.Count(id => transaction.Find(id) is not null);
        transaction.Commit();
        return restored > 0;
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
