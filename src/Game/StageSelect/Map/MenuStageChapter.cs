using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>The chapters side by side. The one in the middle shows its prologue, and a tap on it opens its map.</summary>
[Template("Prefab/Stage/Menu/Stage_00_Chapter")]
public sealed class MenuStageChapter : SceneSubMenuBase
{
    private const float Distance = 500;
    private const float minScale = 0.75f;
    private const float maxScale = 1;

    private readonly ChapterScroller scroller;
    private readonly Label labelPrologue;
    private readonly List<ChapterPanel> chapterObject = [];

    public MenuStageChapter()
    {
        Fill();
        Children =
        [
            new Panel { FillsParent = true, Tint = Palette.Night * 0.45f },
            new Motes { FillsParent = true },
            new Lantern { Anchor = Corner.Top, Position = new(-300, -92), Scale = new(0.8f) },
            new Lantern { Anchor = Corner.Top, Position = new(300, -92), Scale = new(0.8f) },
            scroller = new ChapterScroller { Position = new(0, 110), Size = new(750, 560) },
            new Sprite("sheet")
            {
                Position = new(0, -300),
                Size = new(640, 210),
                Children = [labelPrologue = new Label("", TextStyles.Body) { Size = new(580, 170), LineSpacing = 1.5f }],
            },
            new TitleBar("巻えらび", () => SceneInitializeMenu.OpenMenu(SceneInitializeMenu.MenuIndex.Stage_01_Map)),
        ];
        scroller.PageChanged = SetPrologue;
    }

    /// <summary>How many chapters beyond the first one are open.</summary>
    private static int Opened => (UserData.GetLatestStageProgress() - 1) / MapVisit.StagesInChapter;

    public override IEnumerator IEOnLoading()
    {
        Above<SceneInitializeMenu>()!.objBackCamera.IsActive = true;
        ChapterInit();
        yield return null;
    }

    public override void LateUpdate(float seconds)
    {
        for (var i = 0; i < chapterObject.Count; i++)
        {
            var share = Math.Clamp(scroller.magnification, 0, 1);
            var scale = MathHelper.Lerp(minScale, maxScale, i == scroller.horizontalIndex ? 1 - share : share);
            chapterObject[i].Scale = new Vector2(scale);
        }
    }

    private void ChapterInit()
    {
        var chapters = StageTableManager.instance!.GetStageChapter();

        while (chapterObject.Count < chapters.Count)
        {
            var index = chapterObject.Count;
            chapterObject.Add(scroller.Content.Add(new ChapterPanel
            {
                Anchor = Corner.Left,
                Position = new((750 / 2) + (index * Distance), 0),
                Clicked = () => OnClickChapter(index),
            }));
        }

        // Stars and locks may have changed since the list was last shown.
        for (var i = 0; i < chapterObject.Count; i++)
            chapterObject[i].Setup(i, Opened < i, chapters[i + 1].chapter_name);

        scroller.horInfoNum = Math.Max(chapterObject.Count - 1, 0);
        scroller.Content.Size = new Vector2(750 + (scroller.horInfoNum * Distance), scroller.Size.Y);
        scroller.JumpTo((DeliveryDataManager.instance!.GetLatestStage() - 1) / MapVisit.StagesInChapter);
    }

    private void SetPrologue(int index) => labelPrologue.Text = StageTableManager.instance?.GetChapter(index + 1)?.prologue ?? "";

    private void OnClickChapter(int index)
    {
        if (index == scroller.horizontalIndex)
            Selectchapter();
        else
            scroller.SetIndex(index);
    }

    private void Selectchapter()
    {
        if (scroller.isScroll || Opened < scroller.horizontalIndex)
            return;

        StageResources.instance!.selectChapterId = scroller.horizontalIndex + 1;
        SceneInitializeMenu.OpenMenu(SceneInitializeMenu.MenuIndex.Stage_01_Map);
    }
}
