/*
 * Turns the words of a "part" or "sparks" block into a MotionPart, which MotionReader then checks
 * for a duplicate name and hangs on its parent. Both readers take the name first, then go word by
 * word until the line is done, each word taking its own arguments, so the order is free and a
 * repeated word replaces the earlier value. Words about how the part stands are shared through
 * ReadStance, which also refuses unknown ones. A fault is thrown, and MotionReader's Guard notes
 * it and drops the whole block, with the parts indented below it.
 */
namespace Vivevu.Engine;

/// <summary>Reads what a motion's text says about a single part.</summary>
internal static class PartReader
{
    public static MotionPart ReadPart(SourceLine line)
    {
        var part = new MotionPart(line.Word("the part's name"));

        while (!line.IsDone)
        {
            part = line.Word("") switch
            {
                "picture" => part with { Picture = line.Word("the picture's name") },
                "text" => part with { Text = line.Rest() },
                "font" => part with { FontSize = line.Number() },
                "outline" => part with { Outline = line.Tint() },
                "size" => part with { Size = line.Pair() },
                "pivot" => part with { Pivot = line.Pair() },
                "light" => part with { IsLight = true },
                var word => ReadStance(line, part, word),
            };
        }

        return part;
    }

    /// <summary>Sparks may say more on the indented lines below.</summary>
    public static MotionPart ReadSparks(SourceLine first, IEnumerable<SourceLine> more)
    {
        var part = new MotionPart(first.Word("the name of the sparks"));
        var style = new ParticleStyle();

        // The head line comes first with its name already taken, so its remaining words and the
        // indented lines are read alike.
        foreach (var line in more.Prepend(first))
        {
            while (!line.IsDone)
            {
                var word = line.Word("");

                // Style words go first: "tint" here colours the particles and never reaches
                // ReadStance, while "at" or "turn" gives null and places the emitter.
                if (ReadStyle(line, style, word) is { } changed)
                    style = changed;
                else
                    part = ReadStance(line, part, word);
            }
        }

        // Checked only now because the picture may stand on any of the lines.
        return style.Pictures.Count > 0 ? part with { Sparks = style } : throw first.Wrong("sparks need a picture.");
    }

    /// <summary>
    /// Alpha must be above 0, since courses multiply it and 0 times anything stays 0.
    /// </summary>
    private static MotionPart ReadStance(SourceLine line, MotionPart part, string word) => word switch
    {
        "at" => part with { Position = line.Pair() },
        "scale" => part with { Scale = line.Pair() },
        "turn" => part with { Turn = line.Number() },
        "alpha" => part with { Alpha = NotZero(line) },
        "tint" => part with { Tint = line.Tint() },
        _ => throw line.Wrong($"\"{word}\" has no meaning here."),
    };

    // Courses multiply it.
    private static float NotZero(SourceLine line)
        => line.Number() is > 0 and var alpha ? alpha : throw line.Wrong("a part with alpha 0 never shows; let a course begin with 0.");

    /// <summary>
    /// Null means the word is no style word, not a fault. A "rate" without "for" flows endlessly
    /// unless a duration is set; "for 2 rate 5" and "rate 5 for 2" both end with 2 seconds.
    /// </summary>
    private static ParticleStyle? ReadStyle(SourceLine line, ParticleStyle style, string word) => word switch
    {
        "picture" => style with { Pictures = line.List("a picture's name") },
        "burst" => style with { Burst = line.Spread() },
        "rate" => style with { Rate = line.Number(), Duration = style.Duration > 0 ? style.Duration : float.PositiveInfinity },
        "for" => style with { Duration = line.Number() },
        "after" => style with { Delay = line.Number() },
        "life" => style with { Life = line.Spread() },
        "speed" => style with { Speed = line.Spread() },
        "angle" => style with { Angle = line.Spread() },
        "ring" => style with { Ring = line.Spread() },
        "area" => style with { Area = line.Pair() },
        "size" => style with { Size = line.Spread() },
        "turned" => style with { Turn = line.Spread() },
        "spin" => style with { Spin = line.Spread() },
        "facing" => style with { IsFacing = true },
        "flutter" => style with { Flutter = line.Spread() },
        "gravity" => style with { Gravity = line.Number() },
        "drag" => style with { Drag = line.Number() },
        "tint" => style with { Tints = line.Tints() },
        "into" => style with { LastTint = line.Tint() },
        "grow" => style with { Grow = line.Curve() },
        "fade" => style with { Fade = line.Curve() },
        "light" => style with { IsLight = true },
        "trail" => style with { IsTrail = true },
        "realtime" => style with { IsRealTime = true },
        _ => null,
    };
}
