namespace Vivevu.Rules.Features;

/// <summary>What a player may write about themselves, and what stands there until they do.</summary>
public static class ProfileRules
{
    public const int LongestName = 10;
    public const int LongestMessage = 30;
    public const string DefaultName = "ななしのヴェルモ";
    public const string DefaultMessage = "よろしくお願いします";
}
