/*
 * Puts the chapter list on a dimmed backdrop under a title bar and fills it each time the menu
 * loads. Choosing a chapter is left to ChapterSelectManager; the title bar goes to the map without
 * changing the selected chapter.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>The screen on which the player chooses a chapter.</summary>
[Template("Prefab/Stage/Menu/Stage_00_Chapter")]
public sealed class MenuStageChapter : SceneSubMenuBase
{
    private readonly ChapterSelectManager chapter;

    public MenuStageChapter()
    {
        Fill();
        Children =
        [
            new Panel { FillsParent = true, Tint = Palette.Night * 0.45f },
            new Motes { FillsParent = true },
            new Lantern { Anchor = Corner.Top, Position = new(-300, -92), Scale = new(0.8f) },
            new Lantern { Anchor = Corner.Top, Position = new(300, -92), Scale = new(0.8f) },
            chapter = new ChapterSelectManager { FillsParent = true },
            new TitleBar("巻えらび", () => SceneInitializeMenu.OpenMenu(SceneInitializeMenu.MenuIndex.Stage_01_Map)),
        ];
    }

    public override IEnumerator IEOnLoading()
    {
        // The menu scene must be among the nodes above this one, as its back camera is switched on
        // without a test for null.
        Above<SceneInitializeMenu>()!.objBackCamera.IsActive = true;
        chapter.ChapterInit();
        yield return null;
    }
}
