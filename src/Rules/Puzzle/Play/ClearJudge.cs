namespace Vivevu.Rules.Puzzle;

/// <summary>Tells whether the stage is won, or nearly so.</summary>
internal sealed class ClearJudge(PazzleArray board, PazzleManager stage)
{
    private int defaultBaseCount;
    private int defaultHelpCount;

    private int BaseCount => board.FromBelow().Count(piece => !piece.isTrap);

    private int HelpCount => board.FromBelow().Count(piece => piece.isHelp);

    public bool willbeClear => stage.rule.clear switch
    {
        ClearType.AllClear => BaseCount * 10 <= defaultBaseCount,
        ClearType.Score => stage.player.score * 10L >= stage.rule.scoreClear * 9L,
        _ => HelpCount * 10 <= defaultHelpCount,
    };

    public void Open()
    {
        defaultBaseCount = BaseCount;
        defaultHelpCount = HelpCount;

        if (stage.rule.clear == ClearType.Rescue)
            stage.rule.scoreClear = HelpCount;
    }

    // Only plain bubbles must go: traps may stay, and an empty board ends a score stage too.
    public bool JudgeClear() => stage.rule.clear switch
    {
        ClearType.Rescue => HelpCount == 0,
        ClearType.Score when stage.player.score >= stage.rule.scoreClear => true,
        _ => BaseCount == 0,
    };
}
