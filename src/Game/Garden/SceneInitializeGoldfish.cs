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

    public SceneInitializeGoldfish()
    {
        bgmCue = BGM_PACK00.Cue.BGM20_UI_KINGYO;
        Fill();
        ShippedPictures.Use("goldfish_plant", "goldfish_pattern", "atlas_item", ItemResources.AtlasName.goldfish_deco);
        sceneController = Add(new SceneControllerGoldfish());
    }

    public override bool StopsVoiceOnLeaving => true;

    public override void OnOpenScene() => Run(IEOpen());

    protected override IEnumerator IEInitScene()
    {
        FriendData.nowfriend_data_list.Clear();
        yield return StaticAPI.IEGetFriendList(this, FriendData.FriendsType.NOWFRIEND);

        List<TrainingManager.GoldfishParam> plants = [];
        yield return GardenStatus.IEGetPlants(this, found => plants = found);
        yield return StaticAPI.IEGetGoldfishLogList(this, KingyoLogData.Set);

        GardenStatus.Visitors? visitors = null;
        yield return GardenStatus.IEGetVisitors(this, found => visitors = found);

        if (visitors is not null)
            yield return GardenStatus.IERefreshPlayer(this);

        sceneController.InitScene(plants, visitors);
    }

    private IEnumerator IEOpen()
    {
        var isVisit = FriendData.is_friend_to_goldfish;
        var isFirst = !Tutorial.GetFlag(Tutorial.MenuID.GoldFishTop);
        FriendData.is_friend_to_goldfish = false;
        yield return sceneController.OpenVisitFriend();

        if (isFirst)
            yield return Tutorial.IEFirstVisit(Tutorial.MenuID.GoldFishTop);
        else if (isVisit)
            sceneController.OpenFriend(FriendData.friend_id);
        else
            sceneController.OnStartCharacter();

        if (!isVisit)
            sceneController.OnStartFishVoice();
    }
}
