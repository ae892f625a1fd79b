namespace Vivevu.Rules.Wire;

/// <summary>What a player tells others about themselves.</summary>
public static class ProfileKey
{
    public const string Name = "name";
    public const string Message = "message";
    public const string Background = "home_bg";
}
