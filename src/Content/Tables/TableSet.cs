/*
 * Reads the content sources into one set of tables and refuses to return it while a fault is
 * known. The public Read makes the sheets and guards the private one, which builds the tables,
 * runs the checks that need several finished tables, and then gathers the faults. The table
 * classes work on the same Sheets, whose fault list grows along the way, so that one run can
 * report many mistakes. A caller gets either a complete set or an exception.
 */
using Vivevu.Content.Stories;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Tables;

/// <summary>All tables of the game, each id and name in them followed to its end.</summary>
public sealed record TableSet
{
    public required UnitTable Unit { get; init; }
    public required SkillTable Skill { get; init; }
    public required ItemTable Item { get; init; }
    public required StageTable Stage { get; init; }
    public required StoryTable Story { get; init; }
    public required TutorialTable Tutorial { get; init; }
    public required UserRankTable Rank { get; init; }
    public required MissionTreeTable MissionTree { get; init; }
    public required HanafudaTable Cards { get; init; }
    public required GokurakuTable Recipes { get; init; }
    public required QuizTable Quiz { get; init; }
    public required EventStageTable EventStage { get; init; }
    public required EventClearLoopTable ClearLoop { get; init; }
    public required EventDropExchangeTable DropExchange { get; init; }
    public required EventRankingTable Ranking { get; init; }
    public required TextDictionaryFile Texts { get; init; }
    public required TipsTable Tips { get; init; }
    public required NGTable Words { get; init; }

    /// <summary>What only the server reads, by the name of its file.</summary>
    public required IReadOnlyDictionary<string, object> Server { get; init; }

    /// <summary>Banners and pages that only the server's tables name.</summary>
    public required IReadOnlyList<string> Pictures { get; init; }

    /// <exception cref="FaultException">Something in the sources leads nowhere; all such places are named at once.</exception>
    public static TableSet Read(Project project)
    {
        // Made outside the try, so that the handler can still reach the faults noted before a
        // crash.
        var sheets = new Sheets(project);

        // Reading goes on after a fault is noted, so a bad id may later crash a lookup. The filter
        // swaps such a crash for the noted faults. A FaultException passes as it is, and so does
        // an exception with no fault noted, since the content then doesn't explain it.
        try
        {
            return Read(project, sheets);
        }
        catch (Exception exception) when (exception is not FaultException && sheets.Faults.Count > 0)
        {
            // A wrong id caused this exception; the id is what has to be mended.
            throw new FaultException(sheets.Faults);
        }
    }

    private static TableSet Read(Project project, Sheets sheets)
    {
        var texts = new Texts(project, sheets);
        // Used twice: for the story table, and at the end for the check of each script.
        var scripts = StoryScript.ReadAll(project);

        var (unitTables, itemTables, stageTables, eventTables) =
            (new UnitTables(sheets, texts), new ItemTables(sheets), new StageTables(sheets, texts), new EventTables(sheets));
        // Made ahead of the set because the server's tables need the finished units as well.
        var units = unitTables.Units();

        var set = new TableSet
        {
            Unit = units,
            Skill = unitTables.Skills(),
            Item = itemTables.Items(),
            Stage = stageTables.Stages(),
            Story = StoryScript.Table(scripts),
            Tutorial = stageTables.Tutorials(),
            Rank = Curves.PlayerRanks(),
            MissionTree = new TreeTables(sheets).Trees(),
            Cards = itemTables.Cards(),
            Recipes = itemTables.Recipes(),
            Quiz = eventTables.Quiz(),
            EventStage = eventTables.Maps(),
            ClearLoop = eventTables.ClearLoops(),
            DropExchange = eventTables.Exchanges(),
            Ranking = eventTables.Rankings(),
            Texts = texts.Dictionary,
            Tips = texts.Tips(),
            Words = texts.Words(),
            Pictures =
            [
                .. sheets["gachas"].SelectMany(row => new[] { $"gacha_page_{row.Int("gacha"):D4}", $"gacha_banner_{row.Int("gacha"):D4}" }),
                .. sheets["events"].Select(row => $"event_banner_{row.Int("id"):D4}"),
                .. sheets["notices"].Select(row => row.Text("banner")).Where(name => name.Length > 0),
            ],
            Server = new ServerTables(project, sheets, texts).All(units),
        };

        // These three checks compare tables with each other, so they need the finished set. What
        // they note in the sheets counts only if they run before the faults are gathered below.
        new TreeCheck(sheets, set.Story).Check(set.MissionTree);
        CheckStories(sheets, set);
        CheckWords(sheets, texts, set);

        // The names of the characters and the sound cues are the same for all scripts, so they are
        // collected once and handed to each StoryCheck.
        var cast = sheets["characters"].Select(row => row.Text("name")).ToHashSet();
        var cues = CueNames.Of(project);
        // The sheets' faults are copied here, so a check that adds to the sheets has to stand
        // above this line. StoryCheck returns its faults instead: 2 in the sheets and 3 in the
        // scripts make one exception with 5.
        Fault[] faults = [.. sheets.Faults, .. scripts.SelectMany(script => new StoryCheck(script, cast, cues).Check())];
        return faults.Length == 0 ? set : throw new FaultException(faults);
    }

    /// <summary>Every story that the game will want to tell has a script.</summary>
    private static void CheckStories(Sheets sheets, TableSet set)
    {
        // Three stories for each chapter, as many as StageTables gives a stage to. Chapter 4 needs
        // the main stories 1, 2 and 3 of scenario 4.
        foreach (var row in sheets["chapters"])
            Told(row, StoryType.Main, row.Int("id"), 3);

        foreach (var row in sheets["minimap"])
            Told(row, StoryType.Event, row.Int("id"), 3);

        // The number of stories depends on the rarity: a unit of rarity 1 takes the first entry of
        // StoriesOf.
        foreach (var row in sheets["units"])
            Told(row, StoryType.Chara, row.Int("id"), TreeCheck.StoriesOf[row.Int("rare") - 1]);

        // Stories count from 1, and each missing one gets its own message. A count of 0 asks for
        // nothing.
        void Told(Row row, StoryType type, int scenario, int count)
        {
            for (var story = 1; story <= count; story++)
                row.Must(set.Story.GetStory(type, scenario, story) is not null, $"story {story} has no script.");
        }
    }

    private static void CheckWords(Sheets sheets, Texts texts, TableSet set)
    {
        const string Talk = "content/texts/talk.json", Forbidden = "content/texts/ng_words.json";
        // The characters with at least one unit of the highest rarity. A set, since several such
        // units may share a character.
        var rare = set.Unit.listMaster.Where(unit => unit.rare == UnitTables.Rarities).Select(unit => unit.id_chara).ToHashSet();

        foreach (var key in TalkCheck.Keys(set.Unit.dataChara.Keys, rare).Where(key => !texts.Has(key)))
            sheets.Add(new Fault(Talk, 0, $"no text {key}."));

        // A word that the game itself uses can't be forbidden to its players.
        var own = string.Join('\n', set.Texts.dic.Values.Concat(set.Tips.listRaw.Select(tip => tip.txt)));

        // Words are tried one at a time, so that the fault can name the word and the line it
        // stands on.
        foreach (var word in set.Words.wordsRaw.Where(IsOwn))
            sheets.Add(new Fault(Forbidden, texts.LineOf(Forbidden, word), $"{word} stands in the game's own texts."));

        // A table with just this word runs the game's own check over the texts. Runs longer than
        // the word don't count: for a word of 3 letters, a run of 3 is a fault and a run of 5
        // isn't.
        bool IsOwn(string word)
            => new NGTable { wordsRaw = [word] }.CheckNGWord(own, out var found) && found.Any(run => run.Length <= word.Length);
    }
}
