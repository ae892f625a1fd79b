/*
 * Looks up the values that mission conditions are compared with, from one unit, its account and
 * the game tables. MissionTrees makes one for a judgement or a hand-over and passes it to IsJudge.
 * Nothing is cached, so a value is worked out from the current state whenever it is asked for.
 */
using Vivevu.Rules;
using Vivevu.Rules.Tables;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Units;

/// <summary>Answers the conditions of a mission tree from the player's account.</summary>
internal sealed class OwnedUnitProgress(GameTables tables, UnitExp levels, Account account, OwnedUnit unit) : IMissionTreeProgress
{
    public StageTable Stages => tables.Stage;

    public int Level => levels.LevelOf(unit);

    public int SkillLevel => levels.SkillLevelOf(unit);

    public long FullScore => unit.FullScore;

    public long UsedSkills => unit.UsedSkills;

    public long BurstBubbles => unit.BurstBubbles;

    public int ClaimedMissions => ClaimedIds.Count();

    /// <summary>
    /// An entry in Cleared isn't enough by itself: clears with 3, 0 and 1 stars count as 2.
    /// </summary>
    public int ClearedStages => account.Stages.Cleared.Values.Count(clear => clear.Stars > 0);

    private IEnumerable<int> ClaimedIds => unit.Missions.Where(entry => entry.Value == MissionTreeFlag.Claimed).Select(entry => entry.Key);

    public int StarsOf(int stage)
        => account.Stages.Cleared.TryGetValue(stage, out var clear) ? clear.Stars : IMissionTreeProgress.NeverCleared;

    public int CountOf(PresentType kind, int id) => account.Items.Count(kind, id);

    /// <summary>
    /// A tale counts once the mission that has it as a prize is claimed, not when it is merely
    /// achieved. An id without a mission in the list adds no prizes.
    /// </summary>
    public bool HasTale(int number)
    {
        var missions = tables.Trees.GetMissionList(tables.Unit.dataMaster[unit.Kind].rare);

        return ClaimedIds.SelectMany(id => missions.GetData(id)?.price ?? [])
            .Any(prize => prize.type_price == MissionTreeDataList.PriceType.Story && prize.num == number);
    }
}
