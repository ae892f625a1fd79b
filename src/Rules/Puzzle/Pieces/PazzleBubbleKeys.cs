/*
 * Translates a stage's word and colour into the number stored in a cell, which is one more than
 * the kind so that 0 can mean empty. CellValue tries its cases in order: no word, the random exit,
 * the colourless timer bomb, then the coloured and the plain table. The timer bomb with colour 0
 * must come before the coloured table, which holds the same word and would give the number of the
 * kind before the first colour.
 */
namespace Vivevu.Rules.Puzzle;

/// <summary>The words by which a stage names its pieces, and the kinds that they stand for.</summary>
public static class PazzleBubbleKeys
{
    /// <summary>
    /// Stands in neither table because its kind is drawn anew on each call: Next(6) gives 0 to 5,
    /// so the six exit kinds must follow one another from TunnelOutLeftUp.
    /// </summary>
    private const string RandomTunnel = "warp_cannon_random";

    // Kinds with a colour count it up from the kind of colour 1.
    private static readonly Dictionary<string, BubbleType> coloured = new()
    {
        ["help"] = BubbleType.Help_Color1,
        ["plus"] = BubbleType.Plus_Color_1,
        ["minus"] = BubbleType.Minus_Color_1,
        ["key"] = BubbleType.Key_Color_1,
        ["timer_bomb"] = BubbleType.TimerBomb_Color_1,
        ["chameleon"] = BubbleType.Chameleon_Color_1,
        ["balloon"] = BubbleType.Balloon_Color_1,
        ["snake"] = BubbleType.Snake_Color_1,
    };

    /// <summary>
    /// These kinds ignore the cell's colour. The coloured table adds it instead: snake with colour
    /// 2 gives Snake_Color_1 + 2, which is the second snake kind plus one.
    /// </summary>
    private static readonly Dictionary<string, BubbleType> plain = new()
    {
        ["rainbow"] = BubbleType.Rainbow,
        ["rainbow_help"] = BubbleType.HelpRainbow,
        ["box_help"] = BubbleType.HelpBox,
        ["lightning"] = BubbleType.Lightning,
        ["search"] = BubbleType.Search,
        ["ster"] = BubbleType.Star,
        ["time"] = BubbleType.Time,
        ["coin"] = BubbleType.Coin,
        ["bonus"] = BubbleType.Bonus,
        ["bomb"] = BubbleType.AirBomb,
        ["black_hole_a"] = BubbleType.BlackHole_A,
        ["black_hole_b"] = BubbleType.BlackHole_B,
        ["unknown"] = BubbleType.Unknown,
        ["bee"] = BubbleType.Honeycomb,
        ["warp_hole"] = BubbleType.TunnelIn,
        ["warp_cannon_ul"] = BubbleType.TunnelOutLeftUp,
        ["warp_cannon_u"] = BubbleType.TunnelOutUp,
        ["warp_cannon_ur"] = BubbleType.TunnelOutRightUp,
        ["warp_cannon_dl"] = BubbleType.TunnelOutLeftDown,
        ["warp_cannon_d"] = BubbleType.TunnelOutDown,
        ["warp_cannon_dr"] = BubbleType.TunnelOutRightDown,
        ["key_lock"] = BubbleType.Chain,
        ["box"] = BubbleType.Box,
        ["hook"] = BubbleType.Fulcrum,
        ["gear_l"] = BubbleType.RotateFulcrumL,
        ["gear_r"] = BubbleType.RotateFulcrumR,
        ["gear_l_auto"] = BubbleType.AutoRotateFulcrumL,
        ["gear_r_auto"] = BubbleType.AutoRotateFulcrumR,
        ["stone"] = BubbleType.Rock,
    };

    /// <summary>The value of a cell in the id grid: kind + 1, or 0 for an empty cell. Unknown words leave the plain colour.</summary>
    public static int CellValue(string? key, int color, Random random) => key switch
    {
        null or "" => color,
        RandomTunnel => (int)BubbleType.TunnelOutLeftUp + random.Next(6) + 1,
        "timer_bomb" when color == 0 => (int)BubbleType.TimerBomb + 1,
        _ when coloured.TryGetValue(key, out var first) => (int)first + color,
        _ when plain.TryGetValue(key, out var kind) => (int)kind + 1,
        _ => color,
    };
}
