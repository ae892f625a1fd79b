/*
 * Builds one row of the mission list: the reward, a sentence composed from the mission's category
 * and goal, a progress of zero, and a claim button that stays disabled.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>One mission of the ranking event. The server counts no progress for them, so none can be claimed.</summary>
[Template("Prefab/Event/MissionFrame")]
public sealed class EventMissionFrame : Node
{
    private const float Width = 706;

    private readonly ListRow row;

    public EventMissionFrame()
    {
        Size = new(Width, 136);
        row = Add(new ListRow { FillsParent = true });
    }

    /// <summary>
    /// Returns the frame itself so that a caller can create and fill it in one expression. Each
    /// call adds another view and button to the row, so call it once per frame.
    /// </summary>
    public EventMissionFrame Show(EventRankingTable.MissionData mission)
    {
        var reward = EventRewards.Of(mission.category, mission.item_id, mission.num);
        var view = row.Add(new MissionView());

        view.Show(reward, $"{reward.PlainName}x{reward.Count}", MissionText(mission));
        view.ShowProgress(0, $" 0 / {mission.goal}");
        row.AddButton("うけとる", ButtonTone.Jade, () => { }).IsEnabled = false;
        return this;
    }

    /// <summary>
    /// The category picks the sentence and the goal fills its number: category 3 with a goal of 5
    /// asks for five tries at event quests. An unknown category gives an empty sentence, while the
    /// reward and goal are still shown.
    /// </summary>
    private static string MissionText(EventRankingTable.MissionData mission) => mission.mission_category switch
    {
        1 => $"ハイスコアを{mission.goal}点以上達成する",
        2 => $"累計スコアを{mission.goal}以上獲得する",
        3 => $"イベントクエストを{mission.goal}回挑戦する",
        4 => $"スキルを{mission.goal}回使用する",
        _ => "",
    };
}
