using Vivevu.Rules.Puzzle;
using static Vivevu.Rules.Puzzle.PazzleSkillManager.SkillType;

namespace Vivevu.StageSelect;

/// <summary>Finds out before a play whether the partner's skill would do nothing there.</summary>
public static class SkillCheck
{
    private static readonly string[] colourChangingSkills =
    [
        nameof(ChangeBreakBubble_Random), nameof(ChangeBubble_Random),
        nameof(ChangeBubble), nameof(ChangeBubble_Up), nameof(ChangeBubble_Left), nameof(ChangeBubble_Right),
    ];

    public enum Result
    {
        /// <summary>The skill adds shots to a timed stage, or time to a stage that counts shots.</summary>
        Rule = 0,

        /// <summary>The skill turns bubbles into the partner's, which this stage doesn't have.</summary>
        Character = 1,

        Fine = -1,
    }

    /// <param name="character">The partner's character id.</param>
    /// <param name="characterOf">The character of a unit, or none for an unknown unit.</param>
    public static Result Check(string skill, int character, PazzleStageData stage, Func<int, int?> characterOf)
    {
        if ((skill == nameof(AddBubble) && stage.isTime) || (skill == nameof(AddTime) && stage.isRest))
            return Result.Rule;

        int[] faces = [stage.unitId, stage.unitIdRand1, stage.unitIdRand2, stage.unitIdRand3];
        var isHere = faces.Any(unit => unit >= 0 && characterOf(unit) == character);
        return colourChangingSkills.Contains(skill) && !isHere ? Result.Character : Result.Fine;
    }
}
