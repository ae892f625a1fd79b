namespace Vivevu.Ui;

/// <summary>What a button is for; its colour says so.</summary>
public enum ButtonTone
{
    /// <summary>The one main action of a screen.</summary>
    Red,

    /// <summary>Agree, or change something.</summary>
    Jade,

    /// <summary>Anything neutral.</summary>
    Indigo,

    /// <summary>Back and cancel.</summary>
    Cream,

    /// <summary>Something of value.</summary>
    Gold,
}
