/*
 * Gives the wire names for a play of a stage and for barriers as constants, covering both what is
 * reported about the play and what comes back. Many texts look alike or are numbered, so choose a
 * constant by its text and not by its C# name alone.
 */
namespace Vivevu.Rules.Wire;

/// <summary>One play of a stage, from its drops to its result, and the barriers of the map.</summary>
public static class StageKey
{
    public const string Mode = "mode";
    /// <summary>
    /// Three C# names begin alike but differ on the wire: EventId is "ivent_id", EventType is
    /// "event_id", and EventId1 and EventId2 are "ext_id1" and "ext_id2".
    /// </summary>
    public const string EventId = "ivent_id";
    public const string StageId = "stage_id";
    public const string MinCoins = "min_coin";
    public const string MaxCoins = "max_coin";
    public const string PlayKey = "ingame_key";
    /// <summary>
    /// DropId and DropKey are two fields beside PlayKey, "ingame_key"; none of the three can
    /// replace another.
    /// </summary>
    public const string DropId = "drop_id";
    public const string DropKey = "drop_key";
    public const string EventType = "event_id";
    public const string Type = "type";
    /// <summary>
    /// Four single fields, numbered from 1. UsedItems, "use_item_list", is a different field with
    /// no number.
    /// </summary>
    public const string UsedItem1 = "use_item1";
    public const string UsedItem2 = "use_item2";
    public const string UsedItem3 = "use_item3";
    public const string UsedItem4 = "use_item4";
    public const string UsedSkill = "use_skill";
    public const string Score = "score";
    public const string Bubbles = "bubble";
    public const string ClearFlag = "clear_flag";
    /// <summary>
    /// The numbered fields come in threes, of score, bubbles and skills, with 1 to 3 in each. Score
    /// and Bubbles without a number are fields of their own.
    /// </summary>
    public const string Score1 = "score1";
    public const string Bubbles1 = "bubble1";
    public const string Skills1 = "skill1";
    public const string Score2 = "score2";
    public const string Bubbles2 = "bubble2";
    public const string Skills2 = "skill2";
    public const string Score3 = "score3";
    public const string Bubbles3 = "bubble3";
    public const string Skills3 = "skill3";
    public const string UsedItems = "use_item_list";
    public const string ClearLevel = "clear_level";
    public const string HighScore = "high_score";
    public const string EventId1 = "ext_id1";
    public const string EventId2 = "ext_id2";
    public const string Status1 = "status1";
    public const string Status2 = "status2";
    public const string Status3 = "status3";
    public const string Status4 = "status4";
    public const string Status5 = "status5";
    /// <summary>
    /// The text has "event_" before it, unlike EventKey.Stages and PlayerKey.StageProgress, which
    /// are both plain "stage_progress".
    /// </summary>
    public const string EventStageProgress = "event_stage_progress";
    public const string PlayerData = "player_data";
    /// <summary>
    /// Called RankUp in C#, but the text speaks of a level: "level_up_flag".
    /// </summary>
    public const string RankUp = "level_up_flag";
    public const string DroppedCoins = "drop_coin";
    public const string DroppedItems = "item_list";
    public const string Partner = "otomo_data";
    public const string BarrierId = "id";
    public const string Chapter = "chap";
    /// <summary>
    /// The same text as MixingKey.Step, "now", so it says nothing without the barrier object around
    /// it.
    /// </summary>
    public const string Souls = "now";
    public const string OpenBarrier = "clear_id";
}
