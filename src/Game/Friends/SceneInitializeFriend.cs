using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>The friend scene. It opens on the list of friends.</summary>
[Scene(SceneName.Friend)]
public sealed class SceneInitializeFriend : SceneInitializeBase
{
    private readonly FriendButtonManager friendButtonManager;

    public SceneInitializeFriend()
    {
        bgmCue = BGM_PACK00.Cue.BGM02_UI_HOME;
        Fill();
        Children = [friendButtonManager = new FriendButtonManager(), new FotterUI(SceneName.MenuList)];
    }

    /// <summary>A visit to a friend's garden is still open, so the rows offer no other.</summary>
    public bool isVisitFriend { get; private set; }

    protected override IEnumerator IEInitScene()
    {
        yield return StaticAPI.IEGetGoldfishStatus(
            this, GardenStatusMode.OpenVisit, (data, _) => isVisitFriend = data?.Long(GardenKey.Friend) > 0);
        yield return friendButtonManager.Init();
    }
}
