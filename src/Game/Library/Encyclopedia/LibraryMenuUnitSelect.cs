using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;
using Vivevu.Units;

namespace Vivevu.Library;

/// <summary>
/// A grid of units: the player's own that have tales, or all kinds as an encyclopedia. The unit scene hosts the first too.
/// </summary>
[Template("Prefab/LibraryMenu/Menu/Library_03_UnitSelect")]
public sealed class LibraryMenuUnitSelect : LibraryMenuBase
{
    private readonly ListFrame frame;
    private readonly ReuseScrollUnit scroll;
    private readonly LibraryUnitListControl control;

    // The next opening is the way back from a unit's page or tales.
    private bool isReturning;

    public LibraryMenuUnitSelect()
    {
        frame = Add(new ListFrame("", OnBackMenu));

        // Five cells are as wide as the paper; a little smaller, they keep off its edges and still reach the screen's foot.
        var listParent = frame.AddList(new Node { Name = "listParent", Pivot = Corner.Top, Scale = new(0.96f) });
        // The added width takes the scroll bar off the last column.
        (listParent.OffsetMin, listParent.OffsetMax) = (new(-12, -10), listParent.OffsetMax with { X = 12 });

        scroll = ReuseScrollUnit.GetUnitList(listParent);
        scroll.Tapped = _ => OnSelectUnit();
        control = frame.Tools.Add(new LibraryUnitListControl(this));
    }

    public static bool isStoryMenu => scene is null or { subIndex: 0 };

    public override IEnumerator IEOnLoading()
    {
        if (!isStoryMenu)
            yield return StaticAPI.IEGetUnitLibrary(this);

        frame.TitleBar.Title = isStoryMenu ? "仲間の 小噺" : "仲間図鑑";
        control.SetActiveFilterButton(isStoryMenu);
        ShowUnits(keepsPlace: isReturning);
        isReturning = false;
        yield return null;
    }

    public void ListReload() => ShowUnits(keepsPlace: false);

    private static void OnBackMenu()
    {
        if (scene is null)
            SceneInitializeUnit.OpenMenu(SceneInitializeUnit.MenuIndex.Unit_00_Top);
        else
            OpenTop();
    }

    private void ShowUnits(bool keepsPlace)
    {
        scroll.InitListData(isStoryMenu ? ReuseScrollUnit.ScrollType.UserStory : ReuseScrollUnit.ScrollType.Library, keepsPlace);

        var listed = scroll.activeUnits;
        frame.EmptyText = listed.Count > 0 ? null
            : scroll.HidesColours ? "しぼりこみに あう\n仲間が いません"
            : "★4以上の 仲間が\nここに ならびます";

        frame.Heading = isStoryMenu
            ? "だれの 小噺を よみますか？"
            : $"出会った 仲間　{listed.Count(unit => UnitResources.instance!.IsGetUnit(unit.getUnitID()))} / {listed.Count}人";
    }

    private void OnSelectUnit()
    {
        isReturning = true;

        if (!isStoryMenu)
        {
            SceneInitializeLibrary.OpenMenu(SceneInitializeLibrary.MenuIndex.Library_04_CharaInfo);
            return;
        }

        var tales = ReuseScrollLibraryCapterData.OfUnit(UnitResources.instance!.lastSelectedUnit);

        if (scene is null)
        {
            SceneInitializeUnit.libraryItem = tales;
            SceneInitializeUnit.OpenMenu(SceneInitializeUnit.MenuIndex.Library_01_StorySelect);
        }
        else
        {
            scene.selectItem = tales;
            SceneInitializeLibrary.OpenMenu(SceneInitializeLibrary.MenuIndex.Library_01_StorySelect);
        }
    }
}
