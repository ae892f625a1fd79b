using Vivevu.SE_PACK00;
using static Vivevu.Player.UnitResources;

namespace Vivevu.Puzzle.Skills;

/// <summary>One of the three cut-ins: its clip, the motion of the pictures over it, and its sounds with their seconds.</summary>
public sealed record CutinKind(int Clip, string Motion, CutinKind.Slot[] Slots, (float After, Cue Cue)[] Sounds)
{
    private static readonly CutinKind[] all =
    [
        new(0, "eff_skill_Cutin_A",
            [new("PB_skill_Cutin_a_Char000", SkillCutinType.TypeA), new("PB_skill_Cutin_a_Char_plom", SkillCutinType.TypeA_W)],
            [(0, Cue.SK_SKILL1), (2.2f, Cue.SK_SKILL2), (0.8f, Cue.SK_GLASS)]),
        new(1, "eff_skill_Cutin_B",
            [new("PB_skill_Cutin_b_Char000", SkillCutinType.TypeB), new("PB_skill_Cutin_b_Char_plom_000", SkillCutinType.TypeB_W)],
            [(0, Cue.SK_GLASS)]),
        new(2, "eff_skill_Cutin_C",
            [.. Enumerable.Range(0, 3).SelectMany(Glimpse)],
            [(0.2f, Cue.SK_SKILL1), (0.8f, Cue.SK_SKILL2), (1.8f, Cue.SK_GLASS)]),
    ];

    /// <summary>The cut-in of this number in the unit table; an unknown one looks like the first and sounds like the second.</summary>
    public static CutinKind GetSkillCutinType(int number)
    {
        if (all.ElementAtOrDefault(number) is { } kind)
            return kind;

        Engine.Faults.Warn($"There is no cut-in {number}.");
        return all[0] with { Sounds = all[1].Sounds };
    }

    private static Slot[] Glimpse(int number) =>
    [
        new($"PB_skill_Cutin_c_Char00{number}", SkillCutinType.TypeC, number),
        new($"PB_skill_Cutin_c_Char_plom_00{number}", SkillCutinType.TypeC_W, number),
    ];

    /// <summary>A part of the motion, and which of the unit's pictures it shows.</summary>
    public sealed record Slot(string Part, SkillCutinType Picture, int Number = 0);
}
