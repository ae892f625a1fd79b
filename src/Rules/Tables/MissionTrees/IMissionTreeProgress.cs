namespace Vivevu.Rules.Tables;

/// <summary>
/// What the conditions of a mission tree ask about a unit and its player. Game and server each answer from their own records.
/// </summary>
public interface IMissionTreeProgress
{
    /// <summary>The stars of a stage that was never cleared.</summary>
    const int NeverCleared = -1;

    StageTable Stages { get; }

    int Level { get; }

    int SkillLevel { get; }

    long FullScore { get; }

    long UsedSkills { get; }

    long BurstBubbles { get; }

    int ClaimedMissions { get; }

    /// <summary>How many stages of the main road have at least one star.</summary>
    int ClearedStages { get; }

    int StarsOf(int stage);

    int CountOf(PresentType kind, int id);

    /// <summary>The unit has won its tale of this number.</summary>
    bool HasTale(int number);
}
