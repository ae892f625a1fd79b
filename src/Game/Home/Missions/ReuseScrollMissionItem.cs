using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;
using Vivevu.Ui;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Home.Missions;

/// <summary>One mission: what to do for what, how far it is, and the button for its reward or the way to it.</summary>
public sealed class ReuseScrollMissionItem : BaseCell<ReuseScrollMissionData>
{
    private const float RewardDelay = 0.9f;

    private readonly ListRow row;
    private readonly MissionView contents;
    private readonly GameButton btnGet;
    private readonly GameButton btnChallenge;

    public ReuseScrollMissionItem(Action<ReuseScrollMissionItem> claimed, Action<MissionGoal> challenged)
    {
        Add(row = new ListRow { FillsParent = true });
        contents = row.Add(new MissionView());

        btnGet = row.AddButton("うけとる", ButtonTone.Jade, () => claimed(this));
        btnGet.Add(new Badge("!") { Position = new(-10, -8) });
        btnChallenge = row.AddButton("", ButtonTone.Cream, () => challenged(data.mission_type));
    }

    public ReuseScrollMissionData data { get; private set; } = null!;

    public override void UpdateContent(ReuseScrollMissionData item)
    {
        data = item;
        var task = TextTable.Get($"mission_type_{(int)item.mission_type:D3}", TargetOf(item));
        var share = item.progress_max > 0 ? (float)item.progress_now / item.progress_max : 1;

        contents.Show(item, item.GetName(), task, MenuListMission.NameOf(item.tabId));
        contents.ShowProgress(share, $"{item.progress_now:N0}/{item.progress_max:N0}");

        row.IsDone = item.is_clear;
        contents.Alpha = item.is_clear ? 0.55f : 1;
        btnGet.IsActive = item.CanBeClaimed;
        btnChallenge.IsActive = !item.is_clear && !item.CanBeClaimed;

        // Today's login has been counted already.
        btnChallenge.IsEnabled = item.mission_type != MissionGoal.Login;
        btnChallenge.Text = btnChallenge.IsEnabled ? "挑戦する" : "また明日";
    }

    /// <summary>Stamps the mission and points to its reward, which is on the way.</summary>
    public void Stamp()
    {
        btnGet.IsActive = false;
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_TAP);
        row.PressStamp();
        After(RewardDelay, contents.PointOutReward);
    }

    /// <summary>What the mission's text names: a story, something to mix, or a number.</summary>
    private static object? TargetOf(ReuseScrollMissionData item) => item.mission_type switch
    {
        MissionGoal.ReadTale => StoryTableManager.GetStory(StoryType.Chara, item.mission_table_id)?.name,
        MissionGoal.StartMix or MissionGoal.CollectMix when GokurakuTableManager.instance?.GetRecipe(item.mission_table_id) is { } recipe
            => ItemResources.GetItemName((ItemResources.Type)recipe.item_type, recipe.item_id),
        _ => item.progress_max,
    };
}
