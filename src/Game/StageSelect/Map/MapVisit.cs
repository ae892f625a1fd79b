using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;

namespace Vivevu.StageSelect;

/// <summary>How the map opens for a player. Stages are numbered across all chapters.</summary>
/// <param name="Marker">The stage on which the marker stands first.</param>
/// <param name="Latest">The highest stage that can be chosen.</param>
/// <param name="Scroll">The stage that must be visible, numbered within the chapter.</param>
/// <param name="Walks">The marker walks from the stage just won to the newest one, which then opens.</param>
/// <param name="MeetsGate">The marker stands before a closed gate.</param>
/// <param name="LightsStars">The stars that were just won are lit one by one.</param>
public readonly record struct MapVisit(
    int Chapter, int Marker, int Latest, int Scroll, bool Walks = false, bool MeetsGate = false, bool LightsStars = false)
{
    /// <param name="newest">The stage after the last one that was reached.</param>
    /// <param name="starsOf">The stars of a stage, below 0 if it was never reached.</param>
    /// <param name="isBehindGate">Whether a closed gate stands right before a stage.</param>
    public static MapVisit Find(MapReturn from, StageTable table, int newest, Func<int, int> starsOf, Predicate<int> isBehindGate)
    {
        // After the very last stage the player stays on it.
        newest = Math.Clamp(newest, 1, Math.Max(table.dataStage.Count, 1));

        var hasJustWon = from.Next == 0 && from.Stage == newest - 1;
        var chapter = from.Chosen >= 1 ? from.Chosen : ChapterOf(from.Next < 0 ? newest : hasJustWon ? from.Latest : from.Stage);
        var before = StageRules.StagesBefore(chapter);
        var last = before + table.dataStage.Values.Count(stage => stage.id_chapter == chapter);

        if (from.Chosen >= 1)
            return FromChapterList();

        var isBeforeGate = isBehindGate(newest);
        var latest = isBeforeGate ? newest - 1 : newest;

        return FromLastPlay() with { LightsStars = from.Next >= 0 };

        MapVisit FromLastPlay()
        {
            if (hasJustWon && newest > before + 1)
                return new(chapter, newest - 1, latest, latest - before, Walks: !isBeforeGate && newest <= last, MeetsGate: isBeforeGate);

            if (hasJustWon || from.Stage == 0)
                return new(chapter, latest, latest, latest - before, MeetsGate: isBeforeGate);

            if (from.Stage > before && from.Stage <= last)
                return new(chapter, from.Stage, latest, from.Stage - before);

            // The last choice was in another chapter: go to the first uncleared stage of this one.
            var lastCleared = Enumerable.Range(before + 1, last - before).LastOrDefault(stage => starsOf(stage) > 0, before);
            var uncleared = Math.Min(lastCleared + 1, last);
            var place = isBehindGate(uncleared) ? uncleared - 1 : uncleared;
            return new(chapter, place, place, place - before);
        }

        MapVisit FromChapterList()
        {
            var uncleared = Enumerable.Range(before + 1, last - before).FirstOrDefault(stage => starsOf(stage) < 1, last);
            var place = isBehindGate(uncleared) ? uncleared - 1 : uncleared;
            return new(chapter, place, place, place - before - 1, MeetsGate: place < uncleared);
        }

        int ChapterOf(int stage)
            => table.dataStage.GetValueOrDefault(stage)?.id_chapter ?? table.dataStage.GetValueOrDefault(newest)?.id_chapter ?? 1;
    }

    /// <summary>The same for an event's map, which counts as the first chapter.</summary>
    public static MapVisit OnMiniMap(MapReturn from, int newest)
    {
        var marker = from.Stage == 0 || from.Next < 0 ? newest : from.Stage;
        return new(1, marker, newest, marker, Walks: from.Next == 0 && marker == newest - 1, LightsStars: from.Next >= 0);
    }
}
