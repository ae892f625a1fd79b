using Vivevu.Rules.Puzzle;

namespace Vivevu.Rules.Features;

/// <summary>The numbers of a play that game and server share.</summary>
public static class StageRules
{
    /// <summary>Premium currency to go on with a lost play.</summary>
    public const int ContinuePrice = 10;

    public const int StagesInChapter = 15;

    /// <summary>The stars that one stage can give.</summary>
    public const int MostStars = 3;

    /// <summary>The chapter of a main stage; both count from 1.</summary>
    public static int ChapterOf(int stage) => ((stage - 1) / StagesInChapter) + 1;

    /// <summary>The stages of all earlier chapters.</summary>
    public static int StagesBefore(int chapter) => StagesInChapter * (chapter - 1);

    public static bool EndsChapter(int stage) => stage % StagesInChapter == 0;

    /// <summary>The stars of a cleared stage: always one, and one more for each further mark that the score reaches.</summary>
    public static int StarsFor(PazzleStageData stage, int score) => score >= stage.scoreS3 ? 3 : score >= stage.scoreS2 ? 2 : 1;
}

public enum PlayStartCode
{
    Done = 0,
    TooLittleStamina = 1,
    NoSuchEvent = 2,
    StageNotOpen = 3,
}

public enum ContinueCode
{
    Done = 0,
    NotPossible = 1,
}

public enum PlayEndCode
{
    Done = 0,
    UnknownPlay = 1,
    StageNotOpen = 2,
}

public enum GateOpenCode
{
    Done = 0,
    StaysShut = 1,
}

public enum GateState
{
    Closed = 0,
    Passed = 2,
}
