namespace Vivevu.Home.Missions;

/// <summary>The kinds of missions, as the server counts them.</summary>
public enum TabId
{
    All,
    Daily,
    Weekly,
    Unique,
    Time,
}
