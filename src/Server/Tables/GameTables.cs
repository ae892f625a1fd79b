/*
 * Loads the lookup tables from one folder when constructed, and offers them as properties to the
 * calls. The game's tables pass through TableRows, while the server's own come from a subfolder as
 * plain JSON arrays, some of them indexed by key. Both ways end in the same private Read, which
 * turns a failure into one kind of exception that names the file. The stage boards are the
 * exception: StageFiles opens those only when a stage is asked for.
 */
using System.Text.Json;
using Vivevu.Rules;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;

namespace Vivevu.Server.Tables;

/// <summary>All that the server looks up and never changes: the game's own tables and those that only it reads.</summary>
public sealed class GameTables
{
    // The columns of the server's own tables are the names of their records in snake case, and none may be missing.
    private static readonly JsonSerializerOptions format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        RespectRequiredConstructorParameters = true,
    };

    private readonly string folder;

    public GameTables(string folder)
    {
        // Must be set before the first table is loaded, because Read builds its paths from it.
        this.folder = folder;

        Unit = Read<UnitTable>("unit");
        Stage = Read<StageTable>("stage");
        // The boards lie beside the tables' folder, among the assets, not inside it.
        Boards = new StageFiles(Path.Combine(folder, "..", ApiAddress.Assets, ContentKind.Stage.Folder));
        Item = Read<ItemTable>("item");
        Cards = Read<HanafudaTable>("hanafuda");
        Story = Read<StoryTable>("story");
        Quiz = Read<QuizTable>("quiz");
        Trees = Read<MissionTreeTable>("mission_tree");
        Words = Read<NGTable>("ng_words");
        Ranks = new Ranks(Read<UserRankTable>("rank").raw);

        EventStages = Read<EventStageTable>("event_stage");
        ClearLoops = Read<EventClearLoopTable>("event_clearloop");
        Events = Rows<EventRow>("events");
        Exchanges = Rows<ExchangeRow>("drop_exchange");
        Start = Rows<Reward>("start");
        // The three values together form the key, and stage 0 marks the entry that StageRewards
        // falls back on. ToDictionary throws on a duplicate key, so two rows for one stage stop
        // the construction; the same holds for the other dictionaries below.
        Drops = Rows<DropTable>("drops").ToDictionary(table => (table.Mode, table.IventId, table.StageId));
        CoinPacks = Rows<CoinPack>("coin_packs");
        Gachas = Rows<GachaRow>("gachas");
        Recipes = Rows<RecipeRow>("recipes").ToDictionary(recipe => recipe.Id);
        CardSets = Rows<CardSetRow>("card_sets").ToDictionary(set => set.YakuId);
        Notices = Rows<NoticeRow>("notices");
        Missions = Rows<MissionRow>("missions").ToDictionary(mission => mission.Id);
        LoginBonuses = Rows<LoginBonusRow>("login_bonuses").ToDictionary(bonus => bonus.Kind);
        SimulatedPlayers = Rows<SimulatedPlayerRow>("players").ToDictionary(row => row.FriendId);
    }

    public UnitTable Unit { get; }
    public StageTable Stage { get; }
    public StageFiles Boards { get; }
    public ItemTable Item { get; }
    public HanafudaTable Cards { get; }
    public StoryTable Story { get; }

    public QuizTable Quiz { get; }

    public MissionTreeTable Trees { get; }
    public Ranks Ranks { get; }
    public NGTable Words { get; }

    public EventStageTable EventStages { get; }
    public EventClearLoopTable ClearLoops { get; }

    /// <summary>The calendar, which a test may replace by one of its own.</summary>
    public IReadOnlyList<EventRow> Events { get; set; }

    public IReadOnlyList<ExchangeRow> Exchanges { get; }
    public IReadOnlyList<Reward> Start { get; }
    public IReadOnlyDictionary<(EventType Mode, int Event, int Stage), DropTable> Drops { get; }
    public IReadOnlyList<CoinPack> CoinPacks { get; }
    public IReadOnlyList<GachaRow> Gachas { get; }
    public IReadOnlyDictionary<int, RecipeRow> Recipes { get; }
    public IReadOnlyDictionary<int, CardSetRow> CardSets { get; }
    public IReadOnlyList<NoticeRow> Notices { get; }
    public IReadOnlyDictionary<int, MissionRow> Missions { get; }
    public IReadOnlyDictionary<string, LoginBonusRow> LoginBonuses { get; }
    public IReadOnlyDictionary<long, SimulatedPlayerRow> SimulatedPlayers { get; }

    /// <summary>
    /// An unknown id or a kind without names gives an empty string, never null. The two currencies
    /// have fixed names and ignore the id.
    /// </summary>
    public string NameOf(PresentType kind, int id) => kind switch
    {
        PresentType.CurrencyGame => "両",
        PresentType.CurrencyPrime => "フェンディア",
        PresentType.Unit => Unit.dataMaster.GetValueOrDefault(id)?.name,
        PresentType.ItemPazzle => Item.dataPazzle.GetValueOrDefault(id)?.name,
        PresentType.ItemUnit => Item.dataUnit.GetValueOrDefault(id)?.name,
        PresentType.ItemMaterial => Item.dataMaterial.GetValueOrDefault(id)?.name,
        PresentType.ItemPeach => Item.dataPeach.GetValueOrDefault(id)?.name,
        PresentType.ItemGoldfishBuild => Item.dataGoldfish.GetValueOrDefault(id)?.name,
        PresentType.ItemHanafuda => Cards.dataHanahuda.GetValueOrDefault(id)?.name_hanahuda,
        PresentType.Event => Item.dataEvent.GetValueOrDefault(id)?.name,
        PresentType.ItemGoldfishDeco => Item.dataGoldFishDecoration.GetValueOrDefault(id)?.name,
        _ => null,
    } ?? "";

    /// <summary>
    /// For the game's own tables, whose format TableRows knows.
    /// </summary>
    private T Read<T>(string name)
        where T : class
        => Read(name, bytes => TableRows.Read<T>(bytes));

    /// <summary>
    /// For the server's tables: "events" is read from server/events.json under the folder, as an
    /// array whose columns are matched in snake case.
    /// </summary>
    private T[] Rows<T>(string name) => Read(Path.Combine("server", name), bytes => JsonSerializer.Deserialize<T[]>(bytes, format));

    // A missing or malformed table stops the server at its start, rather than failing a call later.
    private T Read<T>(string name, Func<byte[], T?> read)
        where T : class
    {
        var file = Path.Combine(folder, $"{name}.json");

        try
        {
            // A file that holds only the JSON literal null deserializes to null. The exception
            // thrown for it is caught just below, so it's reported like malformed content.
            return read(File.ReadAllBytes(file)) ?? throw new JsonException("It is empty.");
        }
        catch (Exception error) when (error is JsonException or IOException)
        {
            // Adds the path, which a JsonException wouldn't tell, and keeps the cause as inner
            // exception.
            throw new InvalidDataException($"{file} can't be read: {error.Message}", error);
        }
    }
}
