/*
 * Hosts the paged unit list under a title bar whose action opens the top unit menu; the list is
 * added inactive, and IEOnLoading shows and fills it.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The menu that holds the paged unit list.</summary>
[Template("Prefab/Unit/Menu/Unit_BubbleList")]
public sealed class UnitMainMenuBubbleList : UnitMainMenuBase
{
    private readonly UnitBubbleList list;

    public UnitMainMenuBubbleList()
    {
        isViewFotter = false;
        list = Add(new UnitBubbleList { IsActive = false });
        Add(new TitleBar("強化仲間一覧", () => Open(SceneInitializeUnit.MenuIndex.Unit_00_Top)));
    }

    public override IEnumerator IEOnLoading()
    {
        list.setActive(true);
        yield break;
    }
}
