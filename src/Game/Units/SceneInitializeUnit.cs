using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Library;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The unit scene: the top with its lists, and the menus for level-up, skins, mission trees and tales.</summary>
[Scene(SceneName.Unit)]
public sealed class SceneInitializeUnit : SceneInitializeBaseSequence
{
    private const int BehindMenus = -1;

    private ILibraryMenuListItemData? handedItem;
    private bool isStoryFromTop;

    public SceneInitializeUnit()
        : base("Prefab/Unit/Menu/{0}")
    {
        bgmCue = BGM_PACK00.Cue.BGM02_UI_HOME;
        Add(new Backdrop("background_menu") { Order = BehindMenus });
        Add(new Motes { FillsParent = true, Order = BehindMenus });
        parentMenu = Add(new Node { Name = "menus", FillsParent = true });
        header = Add(new HeaderUI());
        fotter = Add(new FotterUI(SceneName.Unit));
    }

    public enum MenuIndex
    {
        Unit_00_Top,
        Unit_01_Reinforce_new,
        Unit_02_Reinforce_Exec,
        Unit_03_Reinforce_Result,
        Unit_20_Skin_Set,
        Unit_21_Skin_Set_Main,
        Unit_22_Skin_Set_Sub,
        Unit_30_MissionTree,
        UnitInfo,

        /// <summary>No menu of its own: the top shows the list in which the profile's partner is chosen.</summary>
        Unit_Favorite,

        /// <summary>No menu of its own: the top shows the exchange list.</summary>
        Unit_Exchange,
        Library_01_StorySelect,
        Library_03_UnitSelect,
    }

    /// <summary>The last change of menus has ended.</summary>
    public static bool isLoadEnd => instance is SceneInitializeUnit { IsMenuReady: true };

    /// <summary>Whose tales the story list is to show.</summary>
    public static ILibraryMenuListItemData? libraryItem
    {
        get => Current.handedItem;
        set => Current.handedItem = value;
    }

    /// <summary>The story list was opened from the top, and goes back there.</summary>
    public static bool isLibraryStoryCritical
    {
        get => Current.isStoryFromTop;
        set => Current.isStoryFromTop = value;
    }

    /// <summary>What the scene before has asked for.</summary>
    public MenuIndex FirstMenu { get; private set; }

    private static SceneInitializeUnit Current
        => instance as SceneInitializeUnit ?? throw new InvalidOperationException("The unit scene isn't open.");

    public static void OpenMenu(MenuIndex menu, bool isQuick = false) => OpenMenu(menu.ToString(), isQuick);

    /// <summary>Off, the menus draw over the header.</summary>
    public static void ChangeHeaderActive(bool state) => Current.header!.Order = state ? 0 : BehindMenus;

    /// <summary>Off, the menus draw over the footer.</summary>
    public static void ChangeFotterActive(bool state) => Current.fotter!.Order = state ? 0 : BehindMenus;

    public override void OnOpenScene() => Run(Tutorial.IEFirstVisit(Tutorial.MenuID.UnitTop));

    protected override IEnumerator IEInitScene()
    {
        yield return StaticAPI.IEGetUnitList(this);

        // The wish holds for this visit only.
        FirstMenu = (MenuIndex)(DeliveryDataManager.instance?.GetUnitMenu() ?? 0);
        DeliveryDataManager.instance?.SetUnitMenu(0);

        if (FirstMenu == MenuIndex.Unit_00_Top)
        {
            UnitResources.instance!.getUserLikeUnitData()?.LoadMissionFrag();
            yield return IELoadUnitBubble();
        }

        // The top holds the selected unit, so it comes first even where another menu is asked for.
        yield return IEOpenMenu(nameof(MenuIndex.Unit_00_Top), isQuick: true);

        if (CanBeginWith(FirstMenu))
            yield return IEOpenMenu(FirstMenu.ToString(), isQuick: true);
    }

    protected override string PathOf(string menu)
        => menu is nameof(MenuIndex.Library_01_StorySelect) or nameof(MenuIndex.Library_03_UnitSelect)
            ? $"Prefab/LibraryMenu/Menu/{menu}"
            : base.PathOf(menu);

    protected override string LoadFailure(string template) => $"{template}\nユニットメニュー読み込み失敗";

    /// <summary>The other menus go on with something that the one before them has prepared.</summary>
    private static bool CanBeginWith(MenuIndex menu) => menu switch
    {
        MenuIndex.Unit_01_Reinforce_new or MenuIndex.Unit_20_Skin_Set or MenuIndex.Library_03_UnitSelect => true,
        MenuIndex.Unit_30_MissionTree => DeliveryDataManager.instance?.GetMissionTreeUnit() is not null,
        _ => false,
    };

    private static IEnumerator IELoadUnitBubble()
    {
        var looks = UnitResources.getUserUnitData().Values
            .Select(unit => (Character: unit.getUnitCharacterID(), Skin: unit.getSelectUnitBubbleImageNumber()))
            .ToHashSet();
        var missing = looks.Count;

        foreach (var (character, skin) in looks)
            UnitResources.instance!.getSpriteUnit(character, skin, _ => missing--);

        yield return Wait.Until(() => missing == 0);
    }
}
