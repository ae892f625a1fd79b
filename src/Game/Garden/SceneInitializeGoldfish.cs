/*
 * Loads what the garden needs while the scene is still covered, then starts what the player sees
 * first. IEInitScene makes its requests one after another, passes the results to the controller
 * and may already enter a friend's garden. IEOpen runs when the scene opens and chooses between
 * introduction, guest and visit. The two share hasEnteredFriend, so that a garden entered during
 * loading isn't opened twice.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Garden;

/// <summary>The garden scene: fetches friends, plants, the log and the visitors' gift before it opens.</summary>
[Scene(SceneName.Garden)]
public sealed class SceneInitializeGoldfish : SceneInitializeBase
{
    private readonly SceneControllerGoldfish sceneController;
    /// <summary>
    /// True once the visit was begun during loading, even if it was refused; IEOpen then doesn't
    /// try again.
    /// </summary>
    private bool hasEnteredFriend;

    public SceneInitializeGoldfish()
    {
        bgmCue = BGM_PACK00.Cue.BGM20_UI_KINGYO;
        Fill();
        ShippedPictures.Use("goldfish_plant", "goldfish_pattern", "atlas_item", ItemResources.AtlasName.goldfish_deco);
        sceneController = Add(new SceneControllerGoldfish());
    }

    public override bool StopsVoiceOnLeaving => true;

    private static bool IsFirstVisit => !Tutorial.GetFlag(Tutorial.MenuID.GoldFishTop);

    public override void OnOpenScene() => Run(IEOpen());

    protected override IEnumerator IEInitScene()
    {
        // Drops the friends of an earlier entry before the new list is requested.
        FriendData.nowfriend_data_list.Clear();
        yield return StaticAPI.IEGetFriendList(this, FriendData.FriendsType.NOWFRIEND);

        List<TrainingManager.GoldfishParam> plants = [];
        yield return GardenStatus.IEGetPlants(this, found => plants = found);
        yield return StaticAPI.IEGetGoldfishLogList(this, KingyoLogData.Set);

        GardenStatus.Visitors? visitors = null;
        yield return GardenStatus.IEGetVisitors(this, found => visitors = found);

        if (visitors is not null)
            yield return GardenStatus.IERefreshPlayer(this);

        // Comes before any visit, as a friend's plant is applied to the TrainingManager that is
        // set up here.
        sceneController.InitScene(plants, visitors);

        // The player who comes for a friend's garden sees no other first, unless there is something to tell before.
        if (FriendData.is_friend_to_goldfish && visitors is null && !IsFirstVisit)
        {
            hasEnteredFriend = true;
            yield return sceneController.IEEnterFriend(FriendData.friend_id);
        }
    }

    private IEnumerator IEOpen()
    {
        // The wish to visit is kept in a local and cleared at once, so the next entry leads to the
        // player's own garden.
        var isVisit = FriendData.is_friend_to_goldfish;
        FriendData.is_friend_to_goldfish = false;
        // Waits until the visitors' popup is closed; without visitors it goes straight on.
        yield return sceneController.OpenVisitFriend();

        // The introduction comes before everything else, and then neither guest nor visit is
        // started. A friend's garden is opened here only if visitors had to be told of first.
        if (IsFirstVisit)
            yield return Tutorial.IEFirstVisit(Tutorial.MenuID.GoldFishTop);
        else if (!isVisit)
            sceneController.OnStartCharacter();
        else if (!hasEnteredFriend)
            sceneController.OpenFriend(FriendData.friend_id);

        if (!isVisit)
            sceneController.OnStartFishVoice();
    }
}
