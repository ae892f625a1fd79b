/*
 * Gives the wire names for tutorial reports as constants. PlayerKey names the matching fields of
 * the player's record with "tutorial_" in front, such as "tutorial_item1" for "item1", so the two
 * sets can't be exchanged.
 */
namespace Vivevu.Rules.Wire;

/// <summary>Reports of tutorials that the player has seen.</summary>
public static class TutorialKey
{
    public const string Menu = "menu";
    public const string Item1 = "item1";
    public const string Item2 = "item2";
    public const string Item3 = "item3";
    public const string Item4 = "item4";
    public const string Gimmick1 = "gimmick1";
    public const string Gimmick2 = "gimmick2";
    public const string Gimmick3 = "gimmick3";
    public const string Gimmick4 = "gimmick4";
}
