using Vivevu.Rules.Features;
using Vivevu.Ui;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Home.Missions;

/// <summary>The missions of one tab.</summary>
public sealed class ReuseScrollMission : BaseController<ReuseScrollMissionData>
{
    public ReuseScrollMission(Action<ReuseScrollMissionItem> claimed, Action<MissionGoal> challenged)
        : base(() => new ReuseScrollMissionItem(claimed, challenged))
    {
        defaultCellSize = 134;
        spacing = 8;
        contentPadding = new(14, 14, 4, ActionBar.Height + 8);
    }

    /// <summary>Begins at the first mission whose reward waits, if there is one.</summary>
    public void ShowFirstReward()
    {
        var row = CellData.FindIndex(mission => mission.CanBeClaimed);

        if (row < 0)
            return;

        new KeptScroll(row * (defaultCellSize + spacing)).Restore(this);
        ReloadData(false);
    }
}
