/*
 * Gives the wire names for card sets and their exchange as constants, so a C# name can change
 * freely while its text must stay exactly what the other side reads.
 */
namespace Vivevu.Rules.Wire;

/// <summary>Sets of picture cards and their exchange.</summary>
public static class CardKey
{
    public const string Set = "yaku_id";
    public const string Name = "name";
    public const string Card1 = "card1";
    public const string Card2 = "card2";
    public const string Card3 = "card3";
    public const string Card4 = "card4";
    public const string Card5 = "card5";
    public const string Card6 = "card6";
    public const string Limit = "change_num";
    public const string Exchanged = "change_co";
    public const string Counters = "list_yaku";
    /// <summary>
    /// Limit and Exchanged have other texts, "change_num" and "change_co", so neither pair can
    /// stand in for the other.
    /// </summary>
    public const string NewLimit = "max_co";
    public const string NewExchanged = "co";
}
