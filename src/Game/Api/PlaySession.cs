using Vivevu.Player;

namespace Vivevu.Api;

/// <summary>The play that is running, as far as its calls must know it.</summary>
public static class PlaySession
{
    /// <summary>Ties the calls of one play together; the server gives it, and a new one for each continue.</summary>
    public static string game_key { get; set; } = "";

    /// <summary>The stage on the screen.</summary>
    public static IPlayedStage? Stage { get; set; }
}

/// <summary>What a stage reports of its play.</summary>
public interface IPlayedStage
{
    UnitBubbleData unit { get; }

    int score { get; }

    int countBubbleBreak { get; }

    int countSkill { get; }

    /// <summary>The kind of the unit's skill.</summary>
    int skillId { get; }

    /// <summary>The items of the bar, from left to right.</summary>
    IReadOnlyList<int> listItems { get; }

    /// <summary>One entry for each use, in order.</summary>
    IReadOnlyList<int> listUseItems { get; }
}
