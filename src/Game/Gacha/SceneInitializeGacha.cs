using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>The gacha scene: the open gachas, the show of a draw, its result, and the rates.</summary>
[Scene(SceneName.Gacha)]
public sealed class SceneInitializeGacha : SceneInitializeBaseSequence
{
    public SceneInitializeGacha()
        : base("Prefab/Gacha/Menu/{0}")
    {
        ShippedPictures.Use("draw", "bg_menu_gacha_stage");
        bgmCue = BGM_PACK00.Cue.BGM24_UI_GACHA_TOP;

        Add(new GachaResources());
        parentMenu = Add(new Node { Name = "menus", FillsParent = true });
        header = Add(new HeaderUI());
        fotter = Add(new FotterUI(SceneName.Gacha));

        // The show ends in white, which lies over the bars too and lifts from the result.
        var fade = Add(new Node
        {
            FillsParent = true,
            Children = [new Panel { Name = "white", FillsParent = true, CatchesTouch = false }],
        });
        Add(new SingleAnimator(new MotionPlayer(LastingMotions.Find("gacha_fade"), fade)));
    }

    public enum MenuIndex
    {
        Gacha_00_Top,
        Gacha_01_Effect,
        Gacha_02_Result,
        Gacha_03_Pickup,
    }

    public static void OpenMenu(MenuIndex menu, bool isQuick = false) => OpenMenu(menu.ToString(), isQuick);

    /// <summary>Changes the scene, and keeps the music if that plays the same.</summary>
    public static void LeaveFor(string scene)
    {
        StaticFunctions.LockBGM();
        SequenceManager.instance?.NextSceneAndAbLoad(scene);
    }

    protected override IEnumerator IEInitScene() => IEOpenMenu(nameof(MenuIndex.Gacha_00_Top), isQuick: true);
}
