using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Profile;

/// <summary>The profile scene: the player's card in front of their home background.</summary>
[Scene(SceneName.Profile)]
public sealed class SceneInitializeProfile : SceneInitializeBase
{
    private const int bgCount = 6;

    // A trip to the partner list doesn't change where the back button leads.
    private static string cameFrom = SceneName.MenuList;

    private readonly string?[] spriteBG = new string?[bgCount];
    private readonly HomeBgAnimControll bgAnimControll;
    private readonly UserInfo userInfo;

    public SceneInitializeProfile()
    {
        bgmCue = BGM_PACK00.Cue.BGM02_UI_HOME;
        Fill();

        Children =
        [
            bgAnimControll = new HomeBgAnimControll(),
            userInfo = new UserInfo { Position = new(0, 14) },
            new TitleBar("プロフィール", () => StaticFunctions.NextScene(cameFrom)),
            new FotterUI(SceneName.MenuList),
        ];
    }

    /// <summary>The pictures of the backgrounds by their number; none for one that couldn't be loaded.</summary>
    public static IReadOnlyList<string?> GetSpriteBG() => (instance as SceneInitializeProfile)?.spriteBG ?? [];

    public static void ChangeBG() => (instance as SceneInitializeProfile)?.bgAnimControll.HomeBGApply();

    protected override IEnumerator IEInitScene()
    {
        if (DeliveryDataManager.instance?.GetBackScene() is { } before and not SceneName.Unit)
            cameFrom = before == SceneName.Home ? SceneName.Home : SceneName.MenuList;

        yield return StaticAPI.IEGetUnitList(this);

        foreach (var load in Enumerable.Range(0, bgCount).Select(number => Run(IELoadBackground(number))).ToArray())
            yield return load;

        yield return userInfo.IEMyProfiile();
    }

    private IEnumerator IELoadBackground(int number) => AssetBundleManager.instance!.IEGetAssetBundle<ObjectTemplate>(
        template => spriteBG[number] = template?.Name, AB_Category.Main, $"home_bg_{number}");
}
