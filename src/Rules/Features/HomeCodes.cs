namespace Vivevu.Rules.Features;

/// <summary><see cref="MovedAway"/>: the player went on with another device.</summary>
public enum LoginCode
{
    Done = 0,
    MovedAway = 2,
    UnknownPlayer = 9,
}

public enum LoginBonusCode
{
    Done = 0,
    NothingToday = 1,
}

public enum MissionClaimCode
{
    Done = 0,
    NotFinished = 1,
    ClaimedBefore = 2,
    IsOver = 3,
}
