/*
 * Translates between a stage's chain words and ChainMainType by array position alone.
 */
namespace Vivevu.Rules.Puzzle;

/// <summary>The words by which a stage names its chains.</summary>
public static class PazzleChainKeys
{
    /// <summary>
    /// Order must match ChainMainType, member for member.
    /// </summary>
    private static readonly string[] keys =
    [
        "", "chain_horizontal", "chain_leftdown", "chain_rightdown",
        "chain_lock_horizontal", "chain_lock_leftdown", "chain_lock_rightdown",
    ];

    /// <summary>
    /// An unknown key gives -1, raised to 0: Null.
    /// </summary>
    public static ChainMainType TypeOf(string? key) => (ChainMainType)Math.Max(0, Array.IndexOf(keys, key));

    public static string KeyOf(ChainMainType type) => keys[(int)type];
}
