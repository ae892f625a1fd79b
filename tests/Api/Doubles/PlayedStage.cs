using Vivevu.Api;
using Vivevu.Player;

namespace Vivevu.Tests.Api;

/// <summary>A stand-in for a stage that has been played.</summary>
public sealed record PlayedStage(UnitBubbleData unit) : IPlayedStage
{
    public int score => 4321;
    public int countBubbleBreak => 40;
    public int countSkill => 1;
    public int skillId => 6;
    public IReadOnlyList<int> listItems => [8, 1];
    public IReadOnlyList<int> listUseItems { get; init; } = [];
}
