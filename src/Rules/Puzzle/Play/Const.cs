/*
 * Holds the shared limits, rewards, sizes and times as compile-time constants, so code in another
 * assembly keeps the old value until it is rebuilt.
 */
namespace Vivevu.Rules.Puzzle;

/// <summary>The numbers that all of the puzzle shares.</summary>
public static class Const
{
    public const int match = 3;
    public const int maxWidth = 8;
    public const int deadLine = 9;

    public const int alertBubble = 5;
    public const int alertTime = 10;
    /// <summary>
    /// OnContinue hands over both the shots and the seconds, whichever limit the stage has.
    /// </summary>
    public const int continueBubble = 5;
    public const int continueTime = 11;
    public const int continueMoney = Features.StageRules.ContinuePrice;
    public const int continueVoiceIdMin = 32;
    /// <summary>
    /// This number can be drawn too: OnContinue adds 1 because Random.Next leaves out its upper
    /// bound.
    /// </summary>
    public const int continueVoiceIdMax = 37;

    public const int addScoreBubble = 50;
    public const int addRestBubble = 3;
    public const int addTimeBubble = 5;
    public const int addCoinBubble = 50;
    public const int addSkillGaugeBubble = 5;
    public const int SnakeTurns = 3;

    public const float bubbleSizeX = 0.86f;
    public const float bubbleSizeY = 0.76f;
    public const float defaultArrayPosY = 5.25f;

    public const float waitForConnect = 0.075f;
    public const float moveTimePazzle = 0.2f;
    public const float ufoHopTime = 1;
    public const float powerMinY = 0.45f;
    public const int MetalLife = 2;
}
