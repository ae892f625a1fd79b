using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Events;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>The map of one chapter, with the way back home and to the other chapters.</summary>
[Template("Prefab/Stage/Menu/Stage_01_Map")]
public sealed class MenuStageMap : SceneSubMenuBase
{
    private readonly StageSetupManager setup;
    private readonly TitleBar bar;
    private readonly GameButton ChapterButton;
    private readonly Badge chapterBadge;
    private readonly Balloon onward;
    private readonly Label stars;
    private readonly MiniMapEvent? miniMap;

    public MenuStageMap()
    {
        Fill();
        setup = new StageSetupManager();

        // Hangs from the bar into the corner: any lower or wider, it would cover stages and the keepers' star counts.
        ChapterButton = new GameButton("巻えらび", ButtonTone.Indigo, OpenChapterList)
        {
            Anchor = Corner.TopRight,
            Position = new(-80, -108),
            Size = new(124, 64),
        };
        chapterBadge = ChapterButton.Add(new Badge());
        onward = ChapterButton.Add(new Balloon("つぎの 巻へ！", pointsUp: true)
        {
            Anchor = Corner.BottomRight,
            Pivot = Corner.TopRight,
            Position = new(0, -26),
            Tip = 0.68f,
            IsActive = false,
        });

        Children =
        [
            setup,
            new Lantern { Anchor = Corner.Top, Position = new(-330, -92), Scale = new(0.6f), IsTouchable = false },
            bar = new TitleBar("", () => StaticFunctions.NextScene(SceneName.Home)),
            ChapterButton,
        ];

        if (EventResources.Selected != EventType.None)
            miniMap = Add(new MiniMapEvent());

        bar.Add(new Node
        {
            Anchor = Corner.TopRight,
            Position = new(-72, -44),
            Size = new(112, 42),
            IsActive = miniMap is null,
            Children =
            [
                new Sprite("purse") { FillsParent = true },
                stars = new Label("0", TextStyles.Number) { Position = new(14, 0) },
                new Sprite("icon_star") { Anchor = Corner.Left, Position = new(-2, 2), Size = new(56) },
            ],
        });
    }

    public override IEnumerator IEOnLoading()
    {
        Above<SceneInitializeMenu>()!.objBackCamera.IsActive = false;
        yield return null;

        if (miniMap is not null)
        {
            (bar.Title, ChapterButton.IsActive) = ("イベント", false);
            yield return miniMap.IELoad();
            yield return setup.GenerateEventStages();
            yield break;
        }

        yield return setup.GenerateStages(StageResources.instance!.selectChapterId);

        var visit = setup.Visit;
        bar.Title = StageTableManager.instance?.GetChapter(visit.Chapter)?.chapter_name ?? "";
        stars.Text = StageSetupManager.GetScoreAll().ToString();

        // The newest stage lies in a later chapter. Who stands at the road's end is told where it goes on.
        var last = StageRules.StagesInChapter * visit.Chapter;
        chapterBadge.Text = visit.Latest > last ? "!" : "";
        onward.IsActive = visit.Latest > last && visit.Marker == last;
        bar.BackButton.IsEnabled = ChapterButton.IsActive = Tutorial.GetFlag(Tutorial.MainID.InGame);
        yield return null;
    }

    public override void OnMenuStart()
    {
        base.OnMenuStart();

        if (!Tutorial.GetFlag(Tutorial.MainID.InGame))
            Run(IEFirstStage());
        else if (miniMap is not null)
            miniMap.Begin();
        else if (setup.Visit.MeetsGate)
            Run(Tutorial.IEFirstVisit(Tutorial.MenuID.StageBarrier));
    }

    private static void OpenChapterList() => SceneInitializeMenu.OpenMenu(SceneInitializeMenu.MenuIndex.Stage_00_Chapter);

    /// <summary>Plays the opening story for a new player, then points at the first stage.</summary>
    private IEnumerator IEFirstStage()
    {
        yield return Wait.While(() => TapGuard.IsScreenBusy);
        yield return Tutorial.IETalk(1, 1);

        // Whoever closes the start popup without playing is shown the stage again.
        while (setup.Find(1) is { } button)
        {
            yield return Tutorial.PointAt(button);
            yield return null;
            yield return Wait.While(() => TapGuard.IsScreenBusy);
        }
    }
}
