using System.Text.Json;
using Vivevu.Rules;

namespace Vivevu.Server.Tables;

/// <summary>All that the server looks up and never changes, read from the folder of the tables' sources.</summary>
public sealed class GameTables
{
    private static readonly JsonSerializerOptions format = new() { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };
    private static readonly JsonSerializerOptions camel = JsonSerializerOptions.Web;

    private readonly string folder;

    public GameTables(string folder)
    {
        this.folder = folder;

        Units = Read<UnitRow[]>("unit.json", "listMaster").ToDictionary(unit => unit.IdUnit);
        Exp = Read<ExpRow[]>("unit.json", "expRaw").ToDictionary(row => row.Rare);
        Ranks = new RankTable(Read<RankRow>("rank.json", "raw"));
        Stages = Read<StageRow[]>("stage.json", "listStage").ToDictionary(stage => stage.IdData);
        Barriers = Barrier.Sum(Read<BarrierRow[]>("stage.json", "listBarrier"));
        Trees = Read<TreeMap[]>("mission_tree.json", "maps", camel);
        ItemNames = ReadItemNames();

        Start = Read<Reward[]>("server/start.json");
        Drops = Read<DropTable[]>("server/drops.json").ToDictionary(table => (table.Mode, table.IventId, table.StageId));
        CoinPacks = Read<CoinPack[]>("server/coin_packs.json");
        Gachas = Read<GachaRow[]>("server/gachas.json");
        Notices = Read<NoticeRow[]>("server/notices.json", options: camel);
        Missions = Read<MissionRow[]>("server/missions.json").ToDictionary(mission => mission.Id);
        LoginBonuses = Read<LoginBonusRow[]>("server/login_bonuses.json").ToDictionary(bonus => bonus.Kind);
        Neighbours = Read<NeighbourRow[]>("server/players.json").ToDictionary(row => row.FriendId);
    }

    public IReadOnlyDictionary<int, UnitRow> Units { get; }
    public IReadOnlyDictionary<int, ExpRow> Exp { get; }
    public RankTable Ranks { get; }
    public IReadOnlyDictionary<int, StageRow> Stages { get; }
    public IReadOnlyList<Barrier> Barriers { get; }

    /// <summary>The mission trees by rarity, the trees of one star first.</summary>
    public IReadOnlyList<TreeMap> Trees { get; }

    public IReadOnlyDictionary<(PresentType, int), string> ItemNames { get; }
    public IReadOnlyList<Reward> Start { get; }
    public IReadOnlyDictionary<(int Mode, int Event, int Stage), DropTable> Drops { get; }
    public IReadOnlyList<CoinPack> CoinPacks { get; }
    public IReadOnlyList<GachaRow> Gachas { get; }
    public IReadOnlyList<NoticeRow> Notices { get; }
    public IReadOnlyDictionary<int, MissionRow> Missions { get; }
    public IReadOnlyDictionary<string, LoginBonusRow> LoginBonuses { get; }
    public IReadOnlyDictionary<long, NeighbourRow> Neighbours { get; }

    public string NameOf(PresentType kind, int id) => kind switch
    {
        PresentType.CurrencyGame => "両",
        PresentType.CurrencyPrime => "フェンディア",
        PresentType.Unit => Units.TryGetValue(id, out var unit) ? unit.Name : "",
        _ => ItemNames.GetValueOrDefault((kind, id), ""),
    };

    private Dictionary<(PresentType, int), string> ReadItemNames()
    {
        (PresentType Kind, string List)[] lists =
        [
            (PresentType.ItemPazzle, "listPazzle"),
            (PresentType.ItemUnit, "listUnit"),
            (PresentType.ItemMaterial, "listMaterial"),
            (PresentType.ItemPeach, "listPeach"),
            (PresentType.ItemGoldfishBuild, "listGoldfish"),
            (PresentType.Event, "listEvent"),
            (PresentType.ItemGoldfishDeco, "listDecorationItem"),
        ];

        var names = lists
            .SelectMany(entry => Read<ItemRow[]>("item.json", entry.List).Select(item => (Key: (entry.Kind, item.Key), item.Name)))
            .ToDictionary(entry => entry.Key, entry => entry.Name);

        foreach (var card in Read<CardRow[]>("hanafuda.json", "listHanahuda"))
            names[(PresentType.ItemHanafuda, card.IdHanahuda)] = card.NameHanahuda;

        return names;
    }

    /// <summary>A table without the list, or with rows of another form, stops the server at its start.</summary>
    private T Read<T>(string file, string? list = null, JsonSerializerOptions? options = null)
    {
        using var document = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(folder, file)));
        var rows = list is null ? document.RootElement : document.RootElement.GetProperty(list);
        return rows.Deserialize<T>(options ?? format) ?? throw new InvalidDataException($"{file} is empty.");
    }
}
