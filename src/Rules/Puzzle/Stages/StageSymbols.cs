namespace Vivevu.Rules.Puzzle;

/// <summary>How a piece is written in a stage's picture: R, B, Y, G for the four colours, signs for everything else.</summary>
public static class StageSymbols
{
    private const string Colours = "RBYG";

    // These stand behind a colour: R+ is a red plus bubble.
    private static readonly Dictionary<string, string> coloured = new()
    {
        [""] = "",
        ["!"] = "help",
        ["+"] = "plus",
        ["-"] = "minus",
        ["k"] = "key",
        ["t"] = "timer_bomb",
        ["~"] = "chameleon",
        ["o"] = "balloon",
        ["s"] = "snake",
    };

    private static readonly Dictionary<string, string> plain = new()
    {
        ["."] = "",
        ["*"] = "ster",
        ["#"] = "stone",
        ["[]"] = "box",
        ["%"] = "rainbow",
        ["%!"] = "rainbow_help",
        ["[!]"] = "box_help",
        ["J"] = "hook",
        ["Z"] = "lightning",
        ["?"] = "unknown",
        ["??"] = "search",
        ["T"] = "time",
        ["$"] = "coin",
        ["+5"] = "bonus",
        ["@"] = "bomb",
        ["@t"] = "timer_bomb",
        ["(+)"] = "black_hole_a",
        ["(-)"] = "black_hole_b",
        ["bee"] = "bee",
        ["L"] = "key_lock",
        ["<o"] = "gear_l",
        ["o>"] = "gear_r",
        ["<<o"] = "gear_l_auto",
        ["o>>"] = "gear_r_auto",

        // Tunnels throw the way that the digit lies on a keypad.
        ["in"] = "warp_hole",
        ["o?"] = "warp_cannon_random",
        ["o7"] = "warp_cannon_ul",
        ["o8"] = "warp_cannon_u",
        ["o9"] = "warp_cannon_ur",
        ["o1"] = "warp_cannon_dl",
        ["o2"] = "warp_cannon_d",
        ["o3"] = "warp_cannon_dr",
    };

    // The way of a chain, and k where a keyhole hangs.
    private static readonly Dictionary<string, ChainMainType> chains = new()
    {
        ["."] = ChainMainType.Null,
        ["="] = ChainMainType.ChainHorizontal,
        ["/"] = ChainMainType.ChainLeftDown,
        ["\\"] = ChainMainType.ChainRightDown,
        ["=k"] = ChainMainType.ChainLockHorizontal,
        ["/k"] = ChainMainType.ChainLockLeftDown,
        ["\\k"] = ChainMainType.ChainLockRightDown,
    };

    /// <summary>One row of chains, filled up to the length of the board's row.</summary>
    public static IEnumerable<string> ReadChains(string line, int length)
    {
        var symbols = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);

        return Enumerable.Range(0, Math.Max(length, symbols.Length)).Select(x => x >= symbols.Length ? ""
            : chains.TryGetValue(symbols[x], out var type) ? PazzleChainKeys.KeyOf(type)
            : throw new FormatException($"No chain is written as \"{symbols[x]}\"."));
    }

    public static (string Gimmick, int Color) Read(string symbol)
    {
        if (plain.TryGetValue(symbol, out var key))
            return (key, 0);

        var color = Colours.IndexOf(symbol[0]) + 1;

        if (color > 0 && coloured.TryGetValue(symbol[1..], out key))
            return (key, color);

        throw new FormatException($"No piece is written as \"{symbol}\".");
    }
}
