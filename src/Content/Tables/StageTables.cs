/*
 * Builds the chapter, stage, barrier and tutorial tables from sheet rows. Stages hands chapter,
 * path and gate rows to a method of their own, and these number stages through the whole game by
 * adding StageRules.StagesBefore to a position inside the chapter. Tutorials makes text keys and
 * has them looked up in the texts. Rules on the content go through Row.Must, so that a broken one
 * is reported with the row it stands in.
 */
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Tables;

/// <summary>The main stages and the tutorial pages, from content/tables/stages.txt.</summary>
public sealed class StageTables(Sheets sheets, Texts texts)
{
    // The lists name the middle of a stage's button, where its marker stands; the game places its upper left corner.
    private const int MiddleX = 85, MiddleY = 70;
    private const int Pages = 2;
    /// <summary>
    /// Positions inside a chapter, counted from 1, of the stages that go with its stories 1, 2 and
    /// 3.
    /// </summary>
    private static readonly int[] storyStages = [3, 9, 15];

    public StageTable Stages() => new()
    {
        listChapter = [.. sheets.Counted("chapters").Select(Chapter)],
        listStage = [.. sheets["paths"].SelectMany(Path)],
        listBarrier = [.. sheets.Counted("gates").Select(Gate)],
    };

    public TutorialTable Tutorials() => new()
    {
        listRaw = [.. sheets["pages"].Select(row =>
        {
            // Pages count from 1: the key "shop" needs the texts tutorial_shop_1 and
            // tutorial_shop_2.
            string[] keys = [.. Enumerable.Range(1, Pages).Select(page => Text(row, $"tutorial_{row.Text("key")}_{page}"))];
            return new TutorialTable.Param(row.Text("key"), keys, keys);
        })],
        listGimRaw = [.. sheets["gimmicks"].Select(row =>
        {
            // Progress remembers each page as one of 128 bits.
            row.Must(row.Int("id") is >= 0 and < 128, "ids go from 0 to 127.");
            // The id is padded to three digits, so gimmick 7 needs the text tutorial_gimmick_007.
            var key = Text(row, $"tutorial_gimmick_{row.Int("id"):D3}");
            return new TutorialTable.ParamGim(row.Int("id"), row.Ints("pieces"), key, key);
        })],
    };

    /// <summary>
    /// A middle of (100, 100) gives the corner (15, 30).
    /// </summary>
    public static (int X, int Y) Corner((int X, int Y) middle) => (middle.X - MiddleX, middle.Y - MiddleY);

    private static StageTable.ChapterData Chapter(Row row)
    {
        var id = row.Int("id");
        // With 40 stages before the chapter, story 2 belongs to stage 40 + 9 = 49.
        int StageOf(int story) => StageRules.StagesBefore(id) + storyStages[story - 1];

        return new StageTable.ChapterData(
            id, row.Text("name"), $"chapter_{id:D2}", $"map_chapter_{id:D2}", $"library_chapter_{id:D2}",
            StageOf(1), StageOf(2), StageOf(3), row.Lines("prologue", 3));
    }

    private static IEnumerable<StageTable.StagePosition> Path(Row row)
    {
        var (chapter, points) = (row.Id("chapter", "chapters"), row.Points("points"));
        MapPath.Check(row, points, StageRules.StagesInChapter);

        return points.Select((point, i) =>
        {
            // Ids follow the order of the points, so moving a point within the list renumbers
            // stages. With 40 stages before the chapter, its first point becomes stage 41.
            var (id, corner) = (StageRules.StagesBefore(chapter) + i + 1, Corner(point));
            return new StageTable.StagePosition(id, chapter, id, corner.X, corner.Y);
        });
    }

    private StageTable.BarrierData Gate(Row row)
    {
        var (chapter, after) = (row.Id("chapter", "chapters"), row.Int("after"));
        // The limits also keep both neighbours inside the path below: 0 would look before its
        // first point.
        row.Must(after is > 0 and < StageRules.StagesInChapter, "a gate after the last stage would close nothing on its own map.");

        // A gate must open for players who win stages without winning every star.
        var most = StageRules.MostStars * (StageRules.StagesBefore(chapter) + after);
        // The sum takes this gate and the gates of earlier chapters. If most is 200, a sum of 139
        // passes and 141 doesn't.
        var asked = sheets["gates"].Where(gate => gate == row || gate.Int("chapter") < chapter).Sum(gate => gate.Int("souls"));
        row.Must(asked <= most * 0.7, $"asks for {asked} of the {most} stars that there are before it.");

        // The path is picked by position, not by its chapter column, so the rows of "paths" must
        // stand in the order of the chapters, one for each.
        var path = sheets["paths"][chapter - 1].Points("points");
        // Stages count from 1 and the list from 0: a gate after stage 5 stands between path[4] and
        // path[5].
        var (before, behind) = (path[after - 1], path[after]);
        return new StageTable.BarrierData(
            row.Int("id"), chapter, after, row.Int("souls"), Middle(before.X, behind.X), Middle(before.Y, behind.Y));
    }

    /// <summary>
    /// Halves round up for coordinates from 0 on: 3 and 4 give 4.
    /// </summary>
    private static int Middle(int a, int b) => (a + b + 1) / 2;

    /// <summary>
    /// Gives back the key, not the text behind it; the tables hold keys.
    /// </summary>
    private string Text(Row row, string key)
    {
        row.Must(texts.Has(key), $"no text {key}.");
        return key;
    }
}
