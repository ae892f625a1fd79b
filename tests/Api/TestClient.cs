using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Tests.Play;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Api;

/// <summary>The game's own client in front of a real server, without a screen. Tests take turns, since the managers live once.</summary>
public sealed class TestClient : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("client");

    public TestClient()
    {
        SystemFiles.Folder = folder.FullName;
        UnixDatetime.Clock = Server.Clock;
        Urls._home = Server.Address;

        LoadedTables.Unit = Read<UnitTable>("unit");
        LoadedTables.Item = Read<ItemTable>("item");
        LoadedTables.Cards = Read<HanafudaTable>("hanafuda");
        LoadedTables.Skill = Read<SkillTable>("skill");
        LoadedTables.Trees = Read<MissionTreeTable>("mission_tree");
        LoadedTables.Stage = Read<StageTable>("stage");
        LoadedTables.Rank = Read<UserRankTable>("rank");

        World.Scenes.Add("02_Menu", () => new Node());
        World.Root.Add(new API { Dialogs = Dialogs });
        World.Root.Add(new UnitResources());
        World.Root.Add(new ItemResources());
        Host = World.Scenes.Open("02_Menu");
    }

    public TestServer Server { get; } = new();

    public World World { get; } = new();

    public Node Host { get; }

    public HeardDialogs Dialogs { get; } = new();

    /// <summary>A client with a new player who has just logged in.</summary>
    public static TestClient Begin()
    {
        var client = new TestClient();
        client.LogIn();
        return client;
    }

    /// <summary>Logs in as the title screen does: a new player if there is none, then the login.</summary>
    public void LogIn()
    {
        var user = SystemFileUser.instance;

        if (user.GetData<long>(SystemFileUser.Keys.User_Id) == 0)
        {
            var begun = Send(Urls.api_user_init, new()
            {
                ["device_id"] = UUID.Get(), ["os_type"] = 0, ["user_status"] = 0, ["push_token"] = "",
            }).Record("data");

            user.SetData(SystemFileUser.Keys.User_Id, begun.Record("user").Long("user_id"));
            user.SetData(SystemFileUser.Keys.User_Key, begun.Text("key"));
            user.Save();
        }

        var data = Send(Urls.api_title_login, new() { ["user_id"] = UserData.user_id }).Record("data");
        MaxParams.InitAPI(data.Record("user"));
        UnitResources.instance!.SetUserUnitDataList(data.List("unit"), isClear: true);
    }

    /// <summary>The same player without the game's client, for what leads up to a test.</summary>
    public Caller Caller() => new(Server.Address)
    {
        Id = UserData.user_id,
        Key = SystemFileUser.instance.GetData<string>(SystemFileUser.Keys.User_Key),
    };

    /// <summary>Plays a task to its end.</summary>
    public void Play(IEnumerator task) => PlayUntil(Host.Run(task));

    /// <summary>Plays a task that hands over one value, and gives that.</summary>
    public T Play<T>(Func<Action<T>, IEnumerator> task)
    {
        T result = default!;
        Play(task(value => result = value));
        return result;
    }

    public void PlayUntil(Func<bool> condition) => World.StepUntil(condition);

    public void Dispose()
    {
        World.Dispose();
        StaticState.OfGame.Restore();
        Server.Dispose();
        folder.Delete(recursive: true);
    }

    private void PlayUntil(Routine routine) => PlayUntil(() => !routine.IsRunning);

    private Dictionary<string, object?> Send(string url, Dictionary<string, object?> values)
    {
        Dictionary<string, object?>? reply = null;
        API.Connection(Host, url, API.HTTP.POST, values, (json, request) => reply = API.SuccessTemplate(json, request));
        PlayUntil(() => reply is not null);
        return reply!;
    }

    private static T Read<T>(string name)
        where T : class
        => TableRows.Read<T>(File.ReadAllBytes(Path.Combine(BuiltContent.Folder, "tables", $"{name}.json")));
}
