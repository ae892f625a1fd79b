/*
 * Gives a unit's fixed values by its id, each read from the loaded unit table at the moment of the
 * call. No row is held, so an object outlives a change of tables and then shows the new values.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Player;

/// <summary>What never changes about a unit. It keeps only the id and reads the loaded table each time.</summary>
public sealed class UnitData(int unitID)
{
    public int unitID { get; } = unitID;

    /// <summary>
    /// The constructor doesn't check the id; an unknown one throws here, at the first property that
    /// is read.
    /// </summary>
    public UnitTable.Master data => LoadedTables.Unit.dataMaster.GetValueOrDefault(unitID)
        ?? throw new KeyNotFoundException($"No table tells of unit {unitID}.");

    public string unitName => data.name;
    public string unitReadName => data.name_read;
    public int rare => data.rare;
    public int bubbleColor => data.id_bubble;
    public int characterNumber => data.id_chara;
    public int firstState => data.score_first;
    public int addState => data.score_add;
    public string skillKey => data.key_skill;
    public int skillId => data.id_skill;
    public string passiveskillKey => data.key_passive_skill;
    public int passiveskillId => data.id_passive_skill;
    /// <summary>
    /// The skill, unit and bubble pictures share one skin number; only the SD picture has its own.
    /// </summary>
    public int skillImage => data.id_skin;
    public int unitImage => data.id_skin;
    public int unitSDImage => data.id_skin_shooter;
    public int bubbleImage => data.id_skin;
    public int gachaVoiceId => data.id_voice_gacha;
    public string reinforceText => data.txt_reinforce;
    public string missionTree => data.key_mission_tree;
    public string effectName => data.effect_name;
    public string effectSubName => data.effect_sub_name;
    public string effectBubbleChangeName => data.effect_bubble_change_name;
    public string effectBreakName => data.effect_break_name;
    public string effectChangeName => data.effect_change_name;
    public int skillCutinType => data.skill_cutin_type;
}
