namespace Vivevu.Home.Presents;

/// <summary>The tabs of the present box.</summary>
public enum TabId
{
    /// <summary>Presents without a deadline.</summary>
    ListEternal,

    /// <summary>Presents with a deadline.</summary>
    ListLimited,

    /// <summary>What the player has received.</summary>
    ListHistory,
}
