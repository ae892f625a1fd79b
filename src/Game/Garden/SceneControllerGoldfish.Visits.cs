/*
 * Runs visits in both directions: it tells once who came here, and leads the player into a
 * friend's garden and back. OpenFriend asks the server for an unfinished visit first, then goes on
 * to a garden or to the list of friends. IEOpenCareFriend fetches the garden, swaps the screen
 * under cover, plays the watering and shows the gift. CloseCareFriend puts the player's own garden
 * back in the same covered way.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>Visits to friends' gardens, and what visitors have left here.</summary>
public sealed partial class SceneControllerGoldfish
{
    /// <summary>
    /// Set by InitScene and emptied by OpenVisitFriend; null means that there is nobody to tell of.
    /// </summary>
    private GardenStatus.Visitors? visitors;

    /// <summary>Tells who came while the player was away, if anybody did.</summary>
    public IEnumerator OpenVisitFriend()
    {
        if (visitors is null)
            yield break;

        var popup = PopupManager.Show<PopupGoldfishFriendItemGet>();
        popup.ItemGet(visitors);
        // Emptied before the wait, so a second call can't show the same visitors again.
        visitors = null;
        yield return popup.Closed;
    }

    /// <summary>Opens the list of friends, or the garden of one who was chosen before. An unfinished visit comes first.</summary>
    public Routine OpenFriend(long? chosen = null) => this.RunGuarded(IEOpenFriend(chosen));

    /// <summary>The same for a scene that nobody sees yet; ends when the friend's garden is in place, or can't be visited.</summary>
    public IEnumerator IEEnterFriend(long chosen)
    {
        var visit = OpenFriend(chosen);
        // The routine itself can't be waited for: during loading its last fade waits until the
        // scene is shown, and the scene waits for this. A refused visit never activates
        // friendObject, so the end of the routine counts too.
        yield return Wait.Until(() => !visit.IsRunning || friendObject.IsActive);
    }

    public void OpenCareFriend(long friendId) => this.RunGuarded(IEOpenCareFriend(friendId));

    public void CloseCareFriend() => this.RunGuarded(IECloseCareFriend());

    private IEnumerator IEOpenFriend(long? chosen)
    {
        var (state, friendId) = (GardenStatusCode.NoVisit, 0L);
        yield return GardenStatus.IEGetOpenVisit(this, (code, id) => (state, friendId) = (code, id));

        // Care left unsent goes out first; after it the choice below still falls to the chosen
        // friend, as the state isn't Done.
        if (state == GardenStatusCode.CareUnsent)
            yield return StaticAPI.IEGoldfishFriendCare(this, friendId, null);

        // With state Done and friend 7, a chosen 12 gives way to 7. In the other states 12 is
        // opened, and without a choice the list comes up.
        if ((state == GardenStatusCode.Done ? friendId : chosen) is { } host)
        {
            yield return IEOpenCareFriend(host);
            yield break;
        }

        yield return friendManager.Init(this);
        ShowMainButtons(false);
    }

    private IEnumerator IEOpenCareFriend(long friendId)
    {
        Dictionary<string, object?>? data = null;
        var answer = GardenVisitCode.Done;
        yield return StaticAPI.IEGetGoldfishFriend(this, friendId, (reply, code) => (data, answer) = (reply, code));

        // A refusal ends the visit before the fade, so the screen stays as it was.
        if (RefusalOf(answer) is { } refusal)
        {
            PopupManager.instance?.OpenSimple(refusal, "訪問", "確認");
            yield break;
        }

        var name = FriendData.nowfriend_data_list.Find(friend => friend.friendId == friendId)?.friendName ?? "";
        var plants = GardenStatus.PlantsOf(data);
        // The first living plant is shown, or the first in the list if none lives.
        var plant = plants.Find(plant => plant.IsAlive) ?? plants[0];
        yield return GardenStatus.IERefreshPlayer(this);

        yield return FadeManager(true);
        // OpenMain closes the list but also hides friendObject and brings the buttons back, so the
        // next two lines must follow it.
        OpenMain();
        ShowMainButtons(false);
        friendObject.Show(name, plant);
        TrainingManager.StatusApplyFriend(plant);
        yield return FadeManager(false);

        yield return TrainingManager.IEfeedingAnim(CareItem.Water);

        if (GardenStatus.RewardsOf(data!) is [var gift, ..])
            OpenCareReward(gift, name);
    }

    private static void OpenCareReward(RewardItem gift, string name) => PopupManager.Show<PopupGoldfishCareReward>().ItemGet(gift, name);

    private IEnumerator IECloseCareFriend()
    {
        yield return FadeManager(true);
        TrainingManager.StatusApplyFriend(null);
        OpenMain();
        yield return FadeManager(false);
    }

    /// <summary>
    /// Null lets the visit go on; codes without a text here count as no refusal.
    /// </summary>
    private static string? RefusalOf(GardenVisitCode code) => code switch
    {
        GardenVisitCode.Over => "既に訪問が終了しています",
        GardenVisitCode.OnlyWithered => "訪問先の金魚草が\n枯れているためできません",
        GardenVisitCode.TodayAlready => "同じフレンドには\n一日一度しか訪問できません",
        _ => null,
    };
}
