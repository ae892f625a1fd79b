using Vivevu.Rules.Puzzle;

namespace Vivevu.Assets.Tables;

/// <summary>Says in words how a stage is won.</summary>
public static class RuleText
{
    public static string clear_rule_text(this PazzleRule rule)
    {
        List<string> lines = [];

        if (rule.scoreClear > 0)
            lines.Add(TextTable.Get("clear_rule_line1_score", rule.scoreClear));

        lines.AddRange(LimitAndGoal(rule.clear, rule.over));
        return string.Join('\n', lines);
    }

    /// <summary>The limit, if there is one, and what has to be done within it.</summary>
    public static IEnumerable<string> LimitAndGoal(ClearType clear, OverType over)
    {
        if (over != OverType.Trap)
            yield return TextTable.Get(over == OverType.TimeLimit ? "clear_rule_line2_time" : "clear_rule_line2_limit");

        yield return TextTable.Get(clear switch
        {
            ClearType.Score => "clear_rule_line3_score",
            ClearType.Rescue => "clear_rule_line3_help",
            _ => "clear_rule_line3_bubble",
        });
    }
}
