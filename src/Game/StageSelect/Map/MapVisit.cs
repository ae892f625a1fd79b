using Vivevu.Rules.Tables;

namespace Vivevu.StageSelect;

/// <summary>How the map opens for a player. Stages have their number of the whole road.</summary>
/// <param name="Marker">The stage on which the marker stands first.</param>
/// <param name="Latest">The highest stage that can be chosen.</param>
/// <param name="Scroll">The place in the chapter that must be in sight.</param>
/// <param name="Walks">The marker walks from the stage just won to the newest one, which then opens.</param>
/// <param name="MeetsGate">The marker stands before a closed gate.</param>
/// <param name="LightsMarks">Newly won marks light up before the player's eyes.</param>
public readonly record struct MapVisit(int Chapter, int Marker, int Latest, int Scroll, bool Walks = false, bool MeetsGate = false, bool LightsMarks = false)
{
    public const int StagesInChapter = 15;

    /// <param name="newest">The stage after the last one that was reached.</param>
    /// <param name="marksOf">The marks of a stage, below 0 if it was never reached.</param>
    /// <param name="isShut">Whether a closed gate stands right before a stage.</param>
    public static MapVisit Find(MapReturn from, StageTable table, int newest, Func<int, int> marksOf, Predicate<int> isShut)
    {
        // Whoever has won the last stage of all stays there.
        newest = Math.Clamp(newest, 1, Math.Max(table.dataStage.Count, 1));

        var hasJustWon = from.Next == 0 && from.Stage == newest - 1;
        var chapter = from.Chosen >= 1 ? from.Chosen : ChapterOf(from.Next < 0 ? newest : hasJustWon ? from.Latest : from.Stage);
        var before = StagesInChapter * (chapter - 1);
        var last = before + table.dataStage.Values.Count(stage => stage.id_chapter == chapter);

        if (from.Chosen >= 1)
            return Choose();

        var isBeforeGate = isShut(newest);
        var latest = isBeforeGate ? newest - 1 : newest;

        return Place() with { LightsMarks = from.Next >= 0 };

        MapVisit Place()
        {
            if (hasJustWon && newest > before + 1)
                return new(chapter, newest - 1, latest, latest - before, Walks: !isBeforeGate && newest <= last, MeetsGate: isBeforeGate);

            if (hasJustWon || from.Stage == 0)
                return new(chapter, latest, latest, latest - before, MeetsGate: isBeforeGate);

            if (from.Stage > before && from.Stage <= last)
                return new(chapter, from.Stage, latest, from.Stage - before);

            // The last choice was in another chapter: on to the first stage that waits here.
            var waiting = Math.Min(1 + Enumerable.Range(before + 1, last - before).LastOrDefault(stage => marksOf(stage) > 0, before), last);
            var place = isShut(waiting) ? waiting - 1 : waiting;
            return new(chapter, place, place, place - before);
        }

        MapVisit Choose()
        {
            var waiting = Enumerable.Range(before + 1, last - before).FirstOrDefault(stage => marksOf(stage) < 1, last);
            var place = isShut(waiting) ? waiting - 1 : waiting;
            return new(chapter, place, place, place - before - 1, MeetsGate: place < waiting);
        }

        int ChapterOf(int stage) => table.dataStage.GetValueOrDefault(stage)?.id_chapter ?? table.dataStage.GetValueOrDefault(newest)?.id_chapter ?? 1;
    }
}
