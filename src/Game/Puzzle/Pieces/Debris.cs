using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Pieces;

/// <summary>What a piece is made of, as one sees and hears it when it breaks.</summary>
/// <param name="Kind">Which of the bits in eff_piece_break fly about.</param>
public sealed record Debris(int Kind, string Cue)
{
    private static readonly Debris wood = new(0, "ST_GIMM01");
    private static readonly Debris stone = new(1, "ST_GIMM02");
    private static readonly Debris metal = new(2, "ST_GIMM05");
    private static readonly Debris ice = new(3, "ST_GIMM18");
    private static readonly Debris wax = new(4, "ST_GIMM19");
    private static readonly Debris clay = new(5, "ST_GIMM02");
    private static readonly Debris paper = new(6, "ST_GIMM11");

    /// <summary>None for what bursts like a bubble.</summary>
    public static Debris? Of(BubbleType type) => type.Family switch
    {
        BubbleType.Box or BubbleType.HelpBox => wood,
        BubbleType.Rock => stone,
        { IsHookOrGear: true } => metal,
        BubbleType.Ice => ice,
        BubbleType.Honeycomb => wax,
        BubbleType.TunnelIn or { IsTunnelExit: true } => clay,
        BubbleType.Balloon_Color_1 => paper,
        _ => null,
    };
}
