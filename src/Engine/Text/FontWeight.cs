namespace Vivevu.Engine;

/// <summary>How thick letters are: bold for long texts, heavy nearly everywhere, black for counters.</summary>
public enum FontWeight
{
    Bold = 700,
    Heavy = 800,
    Black = 900,
}
