/*
 * Lays out the chapter panels in a ChapterScroller and keeps their size, the prologue and the
 * choice in step with it. ChapterInit must run before there is anything to see: it makes the
 * panels, fills them and jumps to the chapter of the latest stage. From then on the scroller's
 * index is the one record of what is selected. Indexes here start at 0, whereas the tables and
 * selectChapterId count chapters from 1.
 */
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>The chapters side by side. The one in the middle shows its prologue, and a tap on it opens its map.</summary>
public sealed class ChapterSelectManager : Node
{
    /// <summary>
    /// Space between the middles of two panels. The content's width uses it too, so that one step
    /// of the scroller moves exactly one panel.
    /// </summary>
    private const float Distance = 500;
    private const float minScale = 0.75f;
    private const float maxScale = 1;

    private readonly ChapterScroller scroller;
    private readonly Label labelPrologue;
    private readonly List<ChapterPanel> chapterObject = [];

    public ChapterSelectManager()
    {
        Children =
        [
            scroller = new ChapterScroller { Position = new(0, 110), Size = new(750, 560), PageChanged = SetPrologue },
            new Sprite("sheet")
            {
                Position = new(0, -300),
                Size = new(640, 210),
                Children = [labelPrologue = new Label("", TextStyles.Body) { Size = new(580, 170), LineSpacing = 1.5f }],
            },
        ];
    }

    /// <summary>How many chapters beyond the first one are open.</summary>
    private static int Opened => StageRules.ChapterOf(UserData.GetLatestStageProgress()) - 1;

    private int selectNum => scroller.horizontalIndex;

    public override void LateUpdate(float seconds) => ApplyScale();

    public void ChapterInit()
    {
        var chapters = StageTableManager.instance!.GetStageChapter();

        // Panels are only added, never removed, so a second call reuses those that exist. The
        // index is declared inside the loop so that each click handler keeps its own number.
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

        // The number of steps and the width must be set before JumpTo, which clamps to the one and
        // scrolls within the other. Three chapters give 2 steps and a width of 1750: 1000 to
        // scroll in a view of 750, or 500 a step.
        scroller.horInfoNum = Math.Max(chapterObject.Count - 1, 0);
        scroller.Content.Size = new Vector2(750 + (scroller.horInfoNum * Distance), scroller.Size.Y);
        scroller.JumpTo(StageRules.ChapterOf(DeliveryDataManager.instance!.GetLatestStage()) - 1);
    }

    private void ApplyScale()
    {
        // At rest the share is 0: the selected panel has scale 1, the others 0.75. At 0.4 pages
        // away they have 0.9 and 0.85, and at half a page all have 0.875, so nothing jumps when
        // the selection passes to the neighbour.
        var share = Math.Clamp(scroller.magnification, 0, 1);

        for (var i = 0; i < chapterObject.Count; i++)
            chapterObject[i].Scale = new Vector2(MathHelper.Lerp(minScale, maxScale, i == selectNum ? 1 - share : share));
    }

    /// <summary>
    /// A chapter that isn't in the table, or a table that isn't there, empties the text.
    /// </summary>
    private void SetPrologue(int index) => labelPrologue.Text = StageTableManager.instance?.GetChapter(index + 1)?.prologue ?? "";

    private void OnClickChapter(int index)
    {
        // A panel at the side only comes to the middle; it takes another tap there to open its
        // map.
        if (index == selectNum)
            Selectchapter();
        else
            scroller.SetIndex(index);
    }

    private void Selectchapter()
    {
        // Nothing opens while the pages still move. A locked chapter can be scrolled to the
        // middle, so the lock is tested here too: with Opened at 2, indexes 0 to 2 pass.
        if (scroller.isScroll || Opened < selectNum)
            return;

        StageResources.instance!.selectChapterId = selectNum + 1;
        SceneInitializeMenu.OpenMenu(SceneInitializeMenu.MenuIndex.Stage_01_Map);
    }
}
