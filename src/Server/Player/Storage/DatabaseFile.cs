using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Vivevu.Server.Player;

/// <summary>The database's file and its last good copy. A damaged file is set aside, and the copy takes its place.</summary>
public sealed class DatabaseFile(string path)
{
    // SQLite's codes for a missing table, a malformed file and one that is no database. A busy or full disk is no damage.
    private static readonly int[] damageCodes = [1, 11, 26];

    private readonly string copy = path + ".old";

    public SqliteConnection Connect() => Connect(path);

    /// <summary>Leaves a whole database in place, or none at all if neither the file nor its copy can be read.</summary>
    public void Repair()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);

        if (IsWhole(path))
            return;

        SetAside(path);

        if (!IsWhole(copy))
        {
            SetAside(copy);
            return;
        }

        File.Copy(copy, path + ".new", overwrite: true);
        File.Move(path + ".new", path);
        Trace.TraceWarning($"Server: goes on from the last good copy, {copy}.");
    }

    /// <summary>Replaces the copy in one move, and only by a whole one. Calls go on meanwhile.</summary>
    /// <returns>False if the old copy had to stay.</returns>
    public bool KeepCopy()
    {
        var fresh = copy + ".new";

        try
        {
            File.Delete(fresh);

            using (var connection = Connect(path))
            {
                using var command = new SqliteCommand("VACUUM INTO $file", connection);
                command.Parameters.AddWithValue("$file", fresh);
                command.ExecuteNonQuery();
            }

            if (!IsWhole(fresh))
                throw new IOException("The database is damaged.");

            using (var written = new FileStream(fresh, FileMode.Open))
                written.Flush(flushToDisk: true);

            File.Move(fresh, copy, overwrite: true);
            return true;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            Trace.TraceWarning($"Server: no new copy of the database was made. {error.Message}");
            return false;
        }
    }

    private static SqliteConnection Connect(string file)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        connection.Open();
        return connection;
    }

    private static bool IsWhole(string file)
    {
        if (!File.Exists(file))
            return false;

        try
        {
            using var connection = Connect(file);
            using var pages = new SqliteCommand("PRAGMA integrity_check(1)", connection);
            return pages.ExecuteScalar() is "ok" && CanReadAccounts(connection);
        }
        catch (SqliteException error) when (damageCodes.Contains(error.SqliteErrorCode))
        {
            return false;
        }
    }

    private static bool CanReadAccounts(SqliteConnection connection)
    {
        using var pragma = new SqliteCommand("PRAGMA user_version", connection);
        var version = (long)pragma.ExecuteScalar()!;

        // What is still as it was saved needs no reading, which would take a good part of a start.
        var saved = version == AccountFormat.Version ? "(SELECT hash FROM hashes WHERE account = id)" : "NULL";
        using var accounts = new SqliteCommand($"SELECT state, {saved} FROM accounts", connection);
        using var reader = accounts.ExecuteReader();

        while (reader.Read())
        {
            var state = reader.GetString(0);

            if (reader.GetValue(1) as string != Credentials.Hash(state) && !AccountFormat.CanRead(state, version))
                return false;
        }

        return true;
    }

    // The journal goes with its file; left behind, it would be played into the copy.
    private static void SetAside(string file)
    {
        var aside = Enumerable.Range(1, int.MaxValue).Select(number => $"{file}.damaged-{number}").First(name => !File.Exists(name));

        foreach (var ending in ((string[])["-wal", "-shm", ""]).Where(ending => File.Exists(file + ending)))
            File.Move(file + ending, aside + ending, overwrite: true);

        if (File.Exists(aside))
            Trace.TraceWarning($"Server: {file} is damaged and was set aside as {aside}.");
    }
}
