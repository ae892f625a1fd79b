using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Home.Menus;

/// <summary>The menu scene: links to all that has no tab of its own, the missions and the settings.</summary>
[Scene(SceneName.MenuList)]
public sealed class SceneInitializeMenuList : SceneInitializeBaseSequence
{
    public SceneInitializeMenuList()
        : base("Prefab/MenuList/Menu/{0}")
    {
        bgmCue = BGM_PACK00.Cue.BGM02_UI_HOME;
        parentMenu = Add(new Node { Name = "menus", FillsParent = true });
        header = Add(new HeaderUI());
        fotter = Add(new FotterUI(SceneName.MenuList));
    }

    public enum MenuIndex
    {
        MenuList_00_Top,
        MenuList_01_Mission,
        MenuList_02_Config,
        Library_07_Hanafuda,
    }

    public static void OpenMenu(MenuIndex menu, bool isQuick = false) => OpenMenu(menu.ToString(), isQuick);

    /// <summary>Opens a menu that belongs to another scene, always behind the cover.</summary>
    public static void OpenOtherMenu(MenuIndex menu) => OpenMenu(menu, isQuick: false);

    protected override IEnumerator IEInitScene() => IEOpenMenu(nameof(MenuIndex.MenuList_00_Top), isQuick: true);

    /// <summary>The flower cards are shared with the library, and lie there.</summary>
    protected override string PathOf(string menu)
        => menu == nameof(MenuIndex.Library_07_Hanafuda) ? $"Prefab/LibraryMenu/Menu/{menu}" : base.PathOf(menu);

    protected override string LoadFailure(string template) => $"{template}\n{base.LoadFailure(template)}";
}
