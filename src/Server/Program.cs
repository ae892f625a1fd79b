using System.Globalization;
using Vivevu.Server;

if (args is not [var data, var content, .. var rest])
{
    Console.Error.WriteLine("Vivevu.Server DATA CONTENT [PORT] [ASP.NET OPTIONS]    runs the game server alone, open to other machines");
    return 1;
}

// Numbers and dates are the same on every machine. The other cultures stay available: the word filter needs Japanese.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

var hasPort = int.TryParse(rest.FirstOrDefault(), out var port);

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
