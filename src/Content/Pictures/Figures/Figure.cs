using Vivevu.Content.Pictures.Drawing;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Figures;

/// <summary>
/// Draws one character in every size, so that all pictures match. A standing figure fills 420 × 480, its feet at 210, 444.
/// </summary>
public sealed class Figure(Look look)
{
    public const int Width = 420;
    public const int Height = 480;

    /// <summary>The moving parts, from back to front, and the points that they turn round.</summary>
    public IReadOnlyList<(string Name, double X, double Y)> Joints { get; } =
    [
        .. Halos.Joints(look.Halo),
        ("tail", 222, 372),
        ("head_back", 210, 288),
        ("leg_l", 184, 366),
        ("leg_r", 236, 366),
        ("body", 210, 400),
        ("arm_l", 166, 306),
        ("head", 210, 288),
        ("arm_r", 254, 306),
    ];

    /// <summary>Where the eyes are on the standing figure's canvas, counted from its top.</summary>
    public double EyeHeight => 200 + Face.EyePlace(look.Kind).Y;

    public string Standing(Pen p, Mood mood = Mood.Calm)
        => p.Plain(Oval(210, 444, 92, 13), Ink, 0.28) + string.Concat(Joints.Select(joint => Part(p, joint.Name, mood)));

    /// <summary>One moving part, in its place on the standing figure's canvas.</summary>
    /// <param name="p">Any pen.</param>
    /// <param name="name">The part.</param>
    /// <param name="mood">Matters for the head only.</param>
    public string Part(Pen p, string name, Mood mood = Mood.Calm)
    {
        var f = look;
        return name switch
        {
            "tail" => At(210, 288, Limbs.Tail(p, f)),
            "head_back" => At(210, 200, Head.Back(p, f)),
            "leg_l" => Leg(-1),
            "leg_r" => Leg(1),
            "body" => At(210, 288, Clothes.Draw(p, f)),
            "arm_l" => At(166, 306, Limbs.Arm(p, f, -1, Pose(f.Pose))),
            "head" => At(210, 200, Head.Front(p, f, mood)),
            "arm_r" => At(254, 306, Limbs.Arm(p, f, 1, Raise(f.Item), f.Item)),
            _ => At(210, 206, Halos.Draw(p, f.Halo, name)),
        };

        string Leg(int side) => f.Outfit == "ghost" ? "" : At(210, 288, Limbs.Leg(p, f, side));
    }

    /// <summary>The head alone, as large as fits into 128 × 128.</summary>
    public string Icon(Pen p, Mood mood = Mood.Calm)
    {
        // Hair that falls over the shoulders has nowhere to fall here.
        var f = look.Back is "long" or "tails" or "pony" ? look with { Back = "bob" } : look;

        var (high, wide) = Size(f);
        var low = f.IsHuman || f.Kind == "lantern" ? 108 : 96;
        var size = Math.Min(122.0 / (high + low), 61.0 / wide);
        return At(64, 64 + (high - low) / 2.0 * size, Head.Back(p, f) + Head.Front(p, f, mood), size: size);
    }

    private static double Pose(string name) => name switch
    {
        "down" => -16,
        "hip" => -34,
        "wave" => -98,
        "out" => -62,
        _ => throw Look.Unknown("pose", name),
    };

    private static double Raise(string item) => item switch
    {
        "none" => -30,
        "yarn" => -58,
        "fish" => -62,
        "can" => -64,
        "flag" => -66,
        "lantern" or "book" => -70,
        _ => -78,
    };

    /// <summary>How far a head with its ears, horns or hat reaches up and to the sides.</summary>
    private static (double High, double Wide) Size(Look f)
    {
        var (hatHigh, hatWide) = f.Hat switch
        {
            "straw" => (178, 154),
            "nightcap" => (152, 146),
            "cap" => (134, 0),
            "leaf" => (132, 132),
            _ => (0, 0),
        };
        var (high, wide) = f.Kind switch
        {
            "rabbit" => (198, 124),
            "fox" => (178, 141),
            "bat" => (172, 147),
            "wisp" => (184, 124),
            "sprout" or "moth" => (190, 138),
            "lantern" => (150, 124),
            "parasol" => (190, 161),
            "cat" => (156, 141),
            "bone" => (184, 138),
            "owl" => (128, 136),
            "mouse" => (128, 148),
            "fin" => (128, 174),
            "imp" => (f.Horn switch { "one" => 166, "two" => 152, "antler" => 162, "ram" => 122, _ => 132 }, f.Horn == "ram" ? 152 : 138),
            _ => (128, 124),
        };

        return (Math.Max(high, hatHigh), Math.Max(wide, hatWide));
    }
}
