using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;

namespace Vivevu.Library;

/// <summary>The library: stories to read again, the encyclopedia of units, the album and the flower cards.</summary>
[Scene(SceneName.Library)]
public sealed class SceneInitializeLibrary : SceneInitializeBaseSequence
{
    public SceneInitializeLibrary()
        : base("Prefab/LibraryMenu/Menu/{0}")
    {
        bgmCue = BGM_PACK00.Cue.BGM32_ADV01;
        parentMenu = Add(new Node { Name = "menus", FillsParent = true });

        // The refresh that every scene begins with also tells which event stories are won, so this one makes it itself.
        isGetUserDataToAPI = false;
    }

    public enum MenuIndex
    {
        Library_00_Top,
        Library_01_StorySelect,
        Library_02_ChapterSelect,
        Library_03_UnitSelect,
        Library_04_CharaInfo,
        Library_05_Album,
        Library_06_AlbumViewer,
        Library_07_Hanafuda,
    }

    /// <summary>The chapter or still that the last list handed to the menu it opened.</summary>
    public ILibraryMenuListItemData? selectItem { get; set; }

    /// <summary>Which variant of the chapter list or the unit list the top page has chosen.</summary>
    public int subIndex { get; set; }

    /// <summary>The events that have stories, by their ids.</summary>
    public IReadOnlyList<ReuseScrollLibraryCapterData> api_result_events { get; private set; } = [];

    public override bool StopsVoiceOnLeaving => true;

    public static void OpenMenu(MenuIndex menu, bool isQuick = false) => OpenMenu(menu.ToString(), isQuick);

    protected override IEnumerator IEInitScene()
    {
        Dictionary<string, object?>? page = null;

        yield return StaticAPI.IEMypageMaster(this, data => page = data);
        yield return StaticAPI.IEGetUnitList(this);
        yield return StaticAPI.IEGetUnitLibrary(this);
        yield return EventStageTableManager.IELoadAssetBundle();

        api_result_events = EventChapters.Read(page);
        yield return IEOpenMenu(nameof(MenuIndex.Library_00_Top), isQuick: true);
    }
}
