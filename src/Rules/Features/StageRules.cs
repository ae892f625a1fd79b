namespace Vivevu.Rules.Features;

/// <summary>The numbers of a play that game and server share.</summary>
public static class StageRules
{
    /// <summary>Premium currency to go on with a lost play.</summary>
    public const int ContinuePrice = 10;

    /// <summary>The stars that one stage can give.</summary>
    public const int MostStars = 3;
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
