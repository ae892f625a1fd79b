namespace Vivevu.Ui;

/// <summary>The looks of a <see cref="NumberText"/>. A digit is 46 units wide and 66 high.</summary>
public enum DigitStyle
{
    /// <summary>Counters and prices.</summary>
    White,

    /// <summary>Scores and prizes.</summary>
    Gold,

    /// <summary>Combos, and what is running out.</summary>
    Flame,

    /// <summary>What is gained.</summary>
    Jade,
}
