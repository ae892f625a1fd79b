using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>A menu of the library. Some of them also open in the unit scene or the menu list, so each brings its own background.</summary>
public abstract class LibraryMenuBase : SceneSubMenuBase
{
    /// <summary>What the title bar takes of the screen's height.</summary>
    protected const float BarHeight = 92;

    protected LibraryMenuBase()
    {
        isViewHeader = isViewFotter = false;
        Fill();
    }

    /// <summary>The library; none while another scene hosts the menu.</summary>
    protected static SceneInitializeLibrary? scene => SceneInitializeBase.instance as SceneInitializeLibrary;

    public static void SetSubIndex(int index) => scene?.subIndex = index;

    public override void OnMenuStart() => Run(IETutorial());

    protected static void OpenTop() => SceneInitializeLibrary.OpenMenu(SceneInitializeLibrary.MenuIndex.Library_00_Top);

    /// <summary>Explains the menu at its first visit.</summary>
    protected virtual IEnumerator IETutorial() => Tutorial.IEFirstVisit(Tutorial.MenuID.Library);

    /// <summary>Adds the room with its shelves, darkened so that what stands in front can be read.</summary>
    protected void AddRoom(float shade = 0.4f)
    {
        Add(new Backdrop("bg_adv_kiroku"));
        Add(new Panel { FillsParent = true, Tint = Palette.Night, Alpha = shade });
        Add(new Motes { FillsParent = true });
    }

    /// <summary>Lets a list fill the screen from some way below its top.</summary>
    protected T AddList<T>(T list, float top = BarHeight)
        where T : Node
    {
        Add(list).Fill();
        list.OffsetMax = new(0, -top);
        return list;
    }
}
