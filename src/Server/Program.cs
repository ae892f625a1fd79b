using Vivevu.Server;

if (args is not [var data, var content, .. var rest])
{
    Console.Error.WriteLine("Vivevu.Server DATA CONTENT [PORT]    runs the game server alone, open to other machines");
    return 1;
}

using var server = GameServer.Start(new GameServerOptions
{
    DataFolder = data,
    ContentFolder = content,
    Port = rest is [var port] ? int.Parse(port) : 0,
    IsPublic = true,
});

Console.WriteLine(server.Address);
server.WaitForShutdown();
return 0;
