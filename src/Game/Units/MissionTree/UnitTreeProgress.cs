using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Tables;

namespace Vivevu.Units;

/// <summary>Answers the conditions of a mission tree from what the game knows of a unit and the player.</summary>
internal sealed class UnitTreeProgress(UnitBubbleData unit) : IMissionTreeProgress
{
    public StageTable Stages => LoadedTables.Stage;

    public int Level => unit.getUnitLevel();

    public int SkillLevel => unit.getUnitSkillLevel();

    public long FullScore => unit.GetScorePointFull();

    public long UsedSkills => unit.GetScoreSkillCount();

    public long BurstBubbles => unit.GetScoreBubbleBreak();

    public int ClaimedMissions => unit.GetMissionClearCount();

    public int ClearedStages => UserData.GetStageClearCount();

    // Always the main road's stage, also when the player came here from an event.
    public int StarsOf(int stage) => UserData.stage_progress.GetValueOrDefault(stage, IMissionTreeProgress.NeverCleared);

    public int CountOf(PresentType kind, int id) => ItemResources.instance?.GetItemNum(PresentIconUtil.PresentToItemType(kind), id) ?? 0;

    public bool HasTale(int number) => UserData.IsReadedCharaStory(unit.getUnitBubbleID(), number);
}
