/*
 * Maps a mission's goal to the scene where the player can work on it, through one switch that
 * keeps no state.
 */
using Vivevu.App;
using Vivevu.Rules.Features;

namespace Vivevu.Home.Missions;

/// <summary>Where the player can work on a mission.</summary>
public static class MissionPlace
{
    /// <summary>
    /// A goal that no arm names leads to the quest scene, so a newly added goal compiles without
    /// complaint and sends players to quests until it gets its own arm. Login falls through as
    /// well, but its row in the list keeps the button for this disabled.
    /// </summary>
    public static string SceneOf(MissionGoal goal) => goal switch
    {
        // A tale is won on its unit's mission tree, and read there at once.
        MissionGoal.TrainUnit or MissionGoal.ReachUnitLevel or MissionGoal.ReachSkillLevel
            or MissionGoal.AchieveTreeMission or MissionGoal.ReadTale or MissionGoal.ExchangeUnit => SceneName.Unit,
        MissionGoal.ReadStories or MissionGoal.ExchangeCards => SceneName.Library,
        MissionGoal.CareForPlant or MissionGoal.EnterContest or MissionGoal.GrowBreeds or MissionGoal.VisitGarden
            or MissionGoal.PlaceOrnament => SceneName.Garden,
        MissionGoal.HarvestPeach or MissionGoal.Mix or MissionGoal.StartMix or MissionGoal.CollectMix => SceneName.MixingShop,
        MissionGoal.DrawGacha or MissionGoal.MeetUnits => SceneName.Gacha,
        MissionGoal.Buy => SceneName.Shop,
        MissionGoal.MakeFriends => SceneName.Friend,
        MissionGoal.ClearEventStage => SceneName.Event,
        MissionGoal.ReceivePresent => SceneName.Home,
        _ => SceneName.Quest,
    };
}
