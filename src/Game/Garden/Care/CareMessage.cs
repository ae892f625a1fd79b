/*
 * Picks a text by comparing a plant's stats before and after a care, and shows it in a balloon for
 * 2.5 seconds. NumberOf finds the text's number, Of fetches the words, and OpenFeedingText, a
 * coroutine, shows them or any other text given to it.
 */
using System.Collections;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>A few words on what a care has done, shown for a moment.</summary>
public sealed class CareMessage : Sprite
{
    private const float Length = 2.5f;

    // The first row that a care has crossed gives the message; they are numbered from 2.
    private static readonly (Func<PlantStats, int> Stat, int Below, int From)[] marks =
    [
        Mark(stats => stats.st_size, 200), Mark(stats => stats.st_size, GardenRules.GrownSize), Mark(stats => stats.st_size, 4000),
        (stats => stats.st_gloss, 1000, 1001), (stats => stats.st_gloss, 2500, 2501), (stats => stats.st_gloss, 3500, 3501),
        Mark(stats => stats.st_color, 1600), Mark(stats => stats.st_color, 2600), Mark(stats => stats.st_color, 3600),
        Mark(stats => stats.st_voice, 1000), Mark(stats => stats.st_voice, 2000),
        Mark(stats => stats.st_voice, 3000), Mark(stats => stats.st_voice, 4000),
        Mark(stats => stats.st_eye, 1500), Mark(stats => stats.st_eye, 3000),
    ];

    private readonly Label feedingResultText;

    public CareMessage()
        : base("balloon")
    {
        (Anchor, Position, Size, IsActive) = (Corner.Bottom, new(0, 296), new(600, 130), false);
        feedingResultText = Add(new Label("", TextStyles.Body));
    }

    /// <summary>
    /// Size 190 to 210 crosses the first row, index 0, and gives 2. If colour passes 1600 in the
    /// same care, that would be 8, but the earlier row wins. With no row crossed, FindIndex returns
    /// -1 and the result is 1, as for a plant that had no size yet.
    /// </summary>
    public static int NumberOf(PlantStats before, PlantStats after)
        => before.st_size == 0 ? 1 : 2 + Array.FindIndex(marks, mark => mark.Stat(before) < mark.Below && mark.Stat(after) >= mark.From);

    public static string Of(PlantStats before, PlantStats after)
        => TextTable.Get($"goldfish_sinan_{NumberOf(before, after)}", after.NameOfLowest);

    /// <summary>A second message is dropped while one shows.</summary>
    public IEnumerator OpenFeedingText(string text)
    {
        // IsActive doubles as the lock: it is set before the first wait, so a call made meanwhile
        // ends at once.
        if (IsActive)
            yield break;

        (IsActive, feedingResultText.Text, Scale) = (true, text, new(0.7f));
        this.ScaleTo(1, 0.3f, Ease.OutBack);
        yield return Wait.Seconds(Length);
        IsActive = false;
    }

    /// <summary>
    /// One limit serves both sides: the mark counts when the stat was below it and is now at or
    /// above it.
    /// </summary>
    private static (Func<PlantStats, int>, int, int) Mark(Func<PlantStats, int> stat, int at) => (stat, at, at);
}
