using Microsoft.Data.Sqlite;

namespace Vivevu.Server.Player;

/// <summary>Keeps all accounts in one database file. Whatever was committed outlives a crash and a power cut.</summary>
public sealed class Store : IDisposable
{
    private readonly SqliteConnection connection;
    private readonly Lock storeLock = new();

    public Store(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);

        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        connection.Open();

        using var setup = connection.CreateCommand();
        setup.CommandText =
            """
            PRAGMA journal_mode = WAL;
            PRAGMA synchronous = FULL;
            CREATE TABLE IF NOT EXISTS accounts (id INTEGER PRIMARY KEY, device TEXT NOT NULL, state TEXT NOT NULL);
            CREATE INDEX IF NOT EXISTS accounts_by_device ON accounts (device);
            CREATE TABLE IF NOT EXISTS replies (asker INTEGER, request TEXT, answer TEXT NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (asker, request));
            CREATE INDEX IF NOT EXISTS replies_by_time ON replies (time);
            """;
        setup.ExecuteNonQuery();
    }

    /// <summary>Waits until no other transaction runs. One that ends without a commit leaves everything as it was.</summary>
    public Transaction Begin() => new(connection, storeLock);

    public void Dispose()
    {
        lock (storeLock)
            connection.Dispose();
    }
}
