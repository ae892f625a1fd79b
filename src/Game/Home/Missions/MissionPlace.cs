using Vivevu.App;

namespace Vivevu.Home.Missions;

/// <summary>Where the player can work on a mission, by the number of its text.</summary>
public static class MissionPlace
{
    public static string SceneOf(int missionType) => missionType switch
    {
        15 or 16 or 17 or 18 or 19 or 23 => SceneName.Unit,
        20 or 21 or 32 or 33 => SceneName.Library,
        22 => SceneName.Gacha,
        24 => SceneName.Shop,
        >= 26 and <= 29 or 31 => SceneName.Garden,
        30 => SceneName.Friend,
        34 or 35 or 38 or 39 => SceneName.MixingShop,
        36 => SceneName.Event,
        _ => SceneName.Quest,
    };
}
