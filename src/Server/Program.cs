/*
 * Runs the game server on its own until shutdown. The first two arguments name the data and
 * content folders; the data folder is locked, cleaned and checked for room before the server
 * starts on it. The exit code is 0 after an orderly shutdown, and 1 after wrong arguments or a
 * failure caught below.
 */
using System.Diagnostics;
using System.Globalization;
using Microsoft.Data.Sqlite;
using Vivevu.Server;

Console.SetOut(new ForgivingWriter(Console.Out));
Console.SetError(new ForgivingWriter(Console.Error));

if (args is not [var data, var content, .. var rest])
{
    Console.Error.WriteLine("Vivevu.Server DATA CONTENT [PORT] [ASP.NET OPTIONS]    runs the game server alone, open to other machines");
    return 1;
}

// Numbers and dates are the same on every machine. The other cultures stay available: the word filter needs Japanese.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Trace.Listeners.Add(new ConsoleTraceListener(useErrorStream: true));

// A third argument that is no number stays in the list for the host, and port is then 0.
var hasPort = int.TryParse(rest.FirstOrDefault(), out var port);

try
{
    // Declared before the server, so it is released only after the server is disposed.
    using var dataLock = DataFolder.Lock(data) ?? throw new IOException($"another one runs on {data}.");

    DataFolder.DeleteUnfinishedCopy(data);

    if (!DataFolder.HasRoom(data))
        throw new IOException($"the disk of {data} is full.");

    using var server = GameServer.Start(new GameServerOptions
    {
        DataFolder = data,
        ContentFolder = content,
        Port = port,
        IsPublic = true,
        HostArguments = hasPort ? rest[1..] : rest,
    });

    Console.WriteLine(server.Address);
    server.WaitForShutdown();
    return 0;
}
catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException or SqliteException)
{
    Console.Error.WriteLine($"The server can't run: {error.Message}");
    return 1;
}
