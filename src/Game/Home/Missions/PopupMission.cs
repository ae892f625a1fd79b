using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Home.Missions;

/// <summary>Shows the reward of one mission, or of all that a tab had ready.</summary>
[Template("Menu_Mission")]
[Template("Menu_Mission_Multi")]
public sealed class PopupMission : RewardsPopup
{
    public void Setup(IReadOnlyList<ReuseScrollMissionData> datas) => Show("ミッション達成", datas);
}
