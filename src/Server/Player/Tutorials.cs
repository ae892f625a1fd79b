using Vivevu.Rules.Features;

namespace Vivevu.Server.Player;

/// <summary>Which tutorials the player has seen: the steps of the main tutorial, and one bit for each of the others.</summary>
public sealed class Tutorials
{
    public const int LastStep = 4;
    public const int Words = 4;

    private const int NameStep = 0;
    private const int StageStep = 1;
    private const int DrawStep = 2;
    private const int FarewellStep = 3;

    /// <summary>As the game has reported it. Ask <see cref="StepOf"/> for the step that really comes next.</summary>
    public int Step { get; set; }

    public int Menu { get; set; }

    public int[] Items { get; set; } = new int[Words];

    public int[] Gimmicks { get; set; } = new int[Words];

    /// <summary>
    /// The step of the main tutorial that comes next. A step and its report are two calls, and either may get lost:
    /// so until the tutorial is over, what the player has really done counts.
    /// </summary>
    public static int StepOf(Account account) => account switch
    {
        { Tutorials.Step: >= LastStep } => LastStep,
        _ when account.Counters.Ever.Count(MissionGoal.DrawGacha) > 0 => FarewellStep,
        { Stages.Cleared.Count: > 0 } => DrawStep,
        { Tutorials.Step: > NameStep } or { Profile.Name: not ProfileRules.DefaultName } => StageStep,
        _ => NameStep,
    };

    public static bool IsAtStage(Account account) => StepOf(account) == StageStep;

    public static bool HasDrawn(Account account) => StepOf(account) > DrawStep;

    /// <summary>Takes the game's report of a finished step.</summary>
    public static void Advance(Account account) => account.Tutorials.Step = Math.Min(StepOf(account) + 1, LastStep);
}
