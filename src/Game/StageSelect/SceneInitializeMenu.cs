using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>Where the player chooses a stage of the main story: on a chapter's map, or by the list of chapters.</summary>
[Scene(SceneName.Quest)]
public sealed class SceneInitializeMenu : SceneInitializeBaseSequence
{
    public SceneInitializeMenu()
        : base("Prefab/Stage/Menu/{0}")
    {
        Add(new StageResources());
        Add(new DrawMeasure());
        Launcher = Add(new StageLauncher());
        Add(new Panel { FillsParent = true, Tint = Palette.Night });
        objBackCamera = Add(new Backdrop("background_road") { Name = "objBackCamera", IsActive = false });
        parentMenu = Add(new Node { Name = "menus", FillsParent = true });
    }

    public enum MenuIndex
    {
        Stage_00_Chapter,
        Stage_01_Map,
    }

    /// <summary>Lies behind the list of chapters.</summary>
    public Node objBackCamera { get; }

    public StageLauncher Launcher { get; }

    public static void OpenMenu(MenuIndex menu) => OpenMenu(menu.ToString());

    protected override IEnumerator IEInitScene()
    {
        yield return Wait.Until(() => StageResources.instance is not null);

        if (!Tutorial.GetFlag(Tutorial.MainID.InGame) && UnitResources.instance is { } units)
        {
            yield return StaticAPI.IEGetUnit(this, units.getLikeData());

            if (units.getUserLikeUnitData(out var isMissing) is { } unit && isMissing)
                yield return StaticAPI.IESetLikeUnit(this, unit, 0);

            yield return StaticAPI.IEGetItemList(this);
        }

        StageResources.instance!.selectChapterId = 0;
        yield return IEOpenMenu(nameof(MenuIndex.Stage_01_Map), isQuick: true);
    }
}
