namespace Vivevu.Home.Missions;

/// <summary>Where the player can work on a mission, by the number of its text.</summary>
public static class MissionPlace
{
    public static string SceneOf(int missionType) => missionType switch
    {
        15 or 16 or 17 or 18 or 19 or 23 => "03_Unit",
        20 or 21 or 32 or 33 => "08_Library",
        22 => "06_Gacha",
        24 => "09_Shop",
        >= 26 and <= 29 or 31 => "04_Goldfish",
        30 => "07_Friend",
        34 or 35 or 38 or 39 => "05_Gokuraku",
        36 => "15_Event",
        _ => "20_Quest",
    };
}
