using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>
/// Calls by which the game would tell the server what the player has. No screen starts them, and our server refuses them,
/// since it works all of that out itself. Those that would hand out a reward send nothing and never call back.
/// </summary>
public static partial class StaticAPI
{
    public static IEnumerator IEUpdateUserData(Node tgt, Action? endAction = null)
    {
        var values = new Values
        {
            { PlayerKey.Stamina, UserData.stamina },
            { PlayerKey.StaminaMax, (long)UserData.stamina_max },
            { PlayerKey.StaminaTime, UserData.stamina_time },
        };

        return Tell(tgt, Urls.api_user_update, values, endAction);
    }

    /// <summary>Records a stage's result: an event's at once and only here, a main stage's when the server has taken it.</summary>
    public static IEnumerator IEUpdateStageData(Node tgt, int stageId, int clear_level, int high_score, Action? endAction = null)
    {
        var eventType = DeliveryDataManager.instance?.GetEventType() ?? 0;

        if (eventType == 0)
        {
            yield return Tell(tgt, Urls.api_stage_update, new Values
            {
                { StageKey.StageId, stageId },
                { StageKey.ClearLevel, clear_level },
                { StageKey.HighScore, high_score },
                { StageKey.EventType, eventType },
                { StageKey.PlayKey, PlaySession.game_key },
            }, null);
        }

        UserData.UpdateStageProgress(stageId, clear_level, eventType);
        UserData.UpdateStageHighScore(stageId, high_score, eventType);
        endAction?.Invoke();
    }

    public static IEnumerator IEUpdateUnit(Node tgt, UnitBubbleData unit, Action? endAction = null)
    {
        var values = new Values
        {
            { UnitKey.UniqueId, unit.getUnitBubbleID() },
            { UnitKey.Level, unit.getUnitLevel() },
            { UnitKey.LevelMax, unit.GetUnitLevelMax() },
            { UnitKey.Exp, unit.getUnitExp() },
            { UnitKey.SkillLevel, unit.getUnitSkillLevel() },
            { UnitKey.SkillExp, unit.getUnitSkillExp() },
            { UnitKey.IsNew, unit.getNewFlag() ? 1 : 0 },
            { UnitKey.MissionBonus, unit.GetMissionBonus() },
            { UnitKey.BurstBubbles, unit.GetScoreBubbleBreak() },
            { UnitKey.UsedSkills, unit.GetScoreSkillCount() },
            { UnitKey.FullScore, unit.GetScorePointFull() },
            { UnitKey.IsProtected, unit.getUnitProtection() },
        };

        if (unit.ToMissionTreeFragArray(0) is { } upper
            && unit.ToMissionTreeFragArray(1) is { } centre
            && unit.ToMissionTreeFragArray(2) is { } lower)
        {
            values.Add(UnitKey.UpperTree, upper);
            values.Add(UnitKey.CentreTree, centre);
            values.Add(UnitKey.LowerTree, lower);
        }

        return Tell(tgt, Urls.api_unit_update, values, endAction);
    }

    public static IEnumerator IEAddSkin(Node tgt, int characterId, int skinId, Action? endAction = null)
        => Tell(tgt, Urls.api_skin_add, new Values { { GrowthKey.Character, characterId }, { GrowthKey.Skin, skinId } }, endAction);

    /// <summary>The only call that names an item by its own kind; all others count kinds as presents do.</summary>
    public static IEnumerator IESubItem(Node tgt, ItemResources.Type type, int itemId, int num, Action? endAction = null)
    {
        var values = new Values
        {
            { ItemKey.Type, ConvertItemTypeToInt(type) },
            { ItemKey.Id, itemId },
            { ItemKey.Num, num },
        };

        return Tell(tgt, Urls.api_item_sub, values, endAction);
    }

    public static IEnumerator IEAddItem(Node tgt, ItemResources.Type type, int itemId, int num, Action? endAction = null) => Nothing();

    public static IEnumerator IEAddUnit(Node tgt, int unitId, int level, int skillLevel, Action<long>? returnUniqueId = null) => Nothing();

    public static IEnumerator IEPostPresent(Node tgt, Action? endAction, int place, int limit_day, List<PresentPushData> present)
        => Nothing();
}
