using Vivevu.Content.Pictures.Drawing;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Figures;

/// <summary>Legs, arms and tails.</summary>
internal static class Limbs
{
    public static string Leg(Pen p, Look f, int side)
    {
        var wood = f.Outfit is "yukata" or "happi";
        var c = f.Skin;
        var leg = p.Shape("M-15 68H15L14 138H-14Z", f.Outfit == "dress" ? f.Trim : c, shade: 5, rim: 3);
        var foot = wood
            ? p.Shape("M-19 134C-20 120 20 120 20 134V140H-19Z", f.HasFur ? c : "#fff8ee", w: 0.9, shade: 4, rim: 3)
                + p.Flat("M-16 144h9v11h-9ZM8 144h9v11h-9Z", "#8a5138", 0.8)
                + p.Shape("M-24 138H24V147H-24Z", "#d08a52", w: 0.8, shade: 3, rim: 2)
                + p.Stroke("M-10 138Q0 124 11 138", f.Main, 1.1)
            : p.Shape("M-18 126C-12 116 14 116 19 128C26 136 26 154 18 154H-16C-26 154 -24 136 -18 126Z",
                f.Outfit is "apron" or "scarf" ? c : Dim(f.Main, 0.35),
                shade: 5,
                rim: 4);
        return At(side * 26, 0, leg + foot);
    }

    /// <summary>An arm with what it holds. The shoulder is at 0, 0; 0 degrees hangs down, less is raised to the side.</summary>
    public static string Arm(Pen p, Look f, int side, double turn, string thing = "none")
    {
        var hand = p.Shape(Oval(0, 54, 14), f.Skin, w: 0.9, shade: 4, rim: 3);
        var bare = "M-13 -4C-12 -18 12 -18 13 -4L13 46C12 62 -12 62 -13 46Z";

        // Things stay upright, whatever the arm does; the bag with the fish hangs.
        var held = At(0, 56, Things.Draw(p, f, thing), turn: -turn + (thing == "fish" ? 0 : 26), size: 1.2);

        return Flip(side, At(0, 0, Limb(), turn));

        string Limb() => f.Outfit switch
        {
            "apron" or "scarf" => held + p.Shape(bare, f.Skin, shade: 4, rim: 0, edge: "M-13 6L-13 46C-12 62 12 62 13 46L13 6"),
            "yukata" or "cape" or "ghost" => held + hand
                + Sleeve("M-14 -4C-12 -18 12 -18 14 -4L28 42C14 52 -14 52 -28 42Z", "M-40 30Q0 46 40 30V60H-40Z"),
            _ => p.Shape(bare, f.Skin, shade: 4, rim: 3) + held + hand
                + Sleeve("M-13 -4C-12 -16 12 -16 13 -4L19 30C8 36 -8 36 -19 30Z", "M-40 20Q0 30 40 20V50H-40Z"),
        };

        string Sleeve(string path, string hem) => p.Shape(path, f.Main, shade: 6, rim: 4, over: p.Plain(hem, f.Accent));
    }

    public static string Tail(Pen p, Look f)
    {
        var c = f.Skin;
        var tip = f.Belly ?? c;
        return f.Tail switch
        {
            "imp" => p.Stroke("M36 60C74 112 112 92 104 52", Ink, 3.6)
                + p.Stroke("M36 60C74 112 112 92 104 52", c, 1.9)
                + p.Shape("M104 58C84 54 84 34 106 14C124 36 124 56 104 58Z", c, w: 0.9, shade: 4, rim: 3),
            "fox" => p.Shape("M24 96C60 130 128 120 138 62C146 20 126 -16 100 -22C108 10 76 20 62 46C52 64 40 80 24 96Z", c,
                over: p.Plain("M60 -40H160V18Q134 6 124 24Q110 10 92 26Z", tip)),
            "cat" => p.Stroke("M30 92C86 116 112 78 98 44C90 22 112 6 124 18", Ink, 5.4)
                + p.Stroke("M30 92C86 116 112 78 98 44C90 22 112 6 124 18", c, 3.6),
            "rabbit" => p.Shape(Oval(60, 92, 22), tip),
            "bear" => p.Shape(Oval(58, 94, 18), c),
            "mouse" => p.Stroke("M30 96C90 120 130 90 122 50C118 30 134 20 144 28", Ink, 3)
                + p.Stroke("M30 96C90 120 130 90 122 50C118 30 134 20 144 28", "#f5a9b4", 1.5),
            "bat"
                => Both(p.Shape("M36 20C60 -28 108 -40 150 -26C140 -12 142 0 150 12"
                    + "C134 8 124 16 124 30C110 22 98 30 98 44C82 34 60 40 40 52Z",
                    c,
                    over: p.Stroke("M44 34L146 -24M44 38L122 28", Dim(c, 0.5), 0.6))),
            "fin" => p.Shape("M24 84C60 84 82 74 104 44C112 62 112 74 106 84C118 90 130 102 132 118C104 124 60 124 24 104Z", c,
                over: p.Stroke("M60 92L106 60M64 98L124 112", Dim(c, 0.5), 0.6)),
            "none" => "",
            var other => throw Look.Unknown("tail", other),
        };
    }
}
